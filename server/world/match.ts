import type { League, Sport, Team } from './leagues.ts';

export interface Match {
  /** The id of the match in its own data. */
  matchId: number;
  /** The provider's id, by which follows, tips and articles know it; they also call it fxId. */
  qtMatchId: number;
  sport: Sport;
  league: League;
  /** Counted from 1 within the season; in ties and series the number of the match. */
  round: number;
  home: Team;
  away: Team;
  /** The calendar day of the kick-off. */
  day: string;
  kickOff: number;
  neutral: boolean;
  /** The match before in the same tie or series. */
  previousId?: number;
  /** Its number in each lottery game that offers it. */
  lottery: Partial<Record<LotteryGame, string>>;
  /** The lottery lists the sides the other way round. */
  turned: boolean;
  /** The lottery also takes bets on this match alone. */
  single: boolean;
  /** The part of the season, where it has a name. */
  stage?: string;
  group?: string;
  /** Of a draw: how many ties its round has, and the place among them; the match for the third place has place 1 beside the final. */
  tie?: { of: number; place: number };
  /** The moment from which both teams are known. */
  knownFrom?: number;
}

/** 407 the daily football game, 405 single football matches, 406 basketball. */
export type LotteryGame = 405 | 406 | 407;

/** What a season says about a match before its day makes the rest. */
export type Fixture = Pick<Match, 'round' | 'home' | 'away' | 'stage' | 'group' | 'tie' | 'knownFrom'> & {
  /** So many days after the match before in the same tie, at the same place of the day. */
  after?: number;
  /** How many the league plays on that day. */
  of?: number;
};
export type MakeMatch = (league: League, day: number, place: number, fixture: Fixture) => Match;
