import type { LiveScore } from './bt-data-service';
import type { Id } from './sport';

/**
 * A match as all lists of the sports-data service send it. Odds are texts whose fields are separated by ";"; where a match is
 * over, some lists add how the line came out. Basketball puts the away side first in scores and odds.
 */
export interface SportsMatch extends LiveScore {
  matchId: Id;
  /** The provider's id, by which matches are followed. */
  qtMatchId?: Id;
  /** "yyyy-MM-dd", perhaps with the time behind it, and "HH:mm". */
  matchDate?: string;
  matchTime?: string;
  /** Its number in the lottery. */
  matchNoCn?: string;
  /** The lottery sells single bets on it. */
  jcDanguan?: unknown;
  leagueId?: Id;
  leagueName?: string;
  /** 1 a league, others cups. */
  leagueType?: number;
  stageName?: string;
  round?: Id;
  /** On neutral ground. */
  middle?: unknown;
  homeId?: Id;
  homeName: string;
  homeLogo?: string;
  homeRank?: Id;
  awayId?: Id;
  awayName: string;
  awayLogo?: string;
  awayRank?: Id;
  /** The data pages name home and away the other way round. */
  showTurnTips?: unknown;
  oddsEurope?: string;
  bigsmall?: string;
  /** The handicap: of football, of football in the lottery's single matches, of basketball. */
  oddsAsia?: string;
  oddsBeidan?: string;
  oddsLet?: string;
  /** The first leg of a tie, as JSON text. */
  relatedJson?: string;
  /** How the series of a play-off stands. */
  bigScore?: string;
}
