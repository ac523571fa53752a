import type { SportsMatch } from '@app/core/sports/match-row';
import type { Id } from '@app/core/sports/sport';

export interface LeagueSeason {
  id?: Id;
  name?: string;
  /** 0 the whole season; 1 and 2 a half of it, which `leagueName` names. Two halves may share an id. */
  seasonFlag?: number;
  /** Its last round: a number in a league, a stage's name in a cup. */
  maxRound?: Id;
  leagueName?: string;
}

export interface LeagueInfoSimple {
  nameCn?: string;
  nameCnShort?: string;
  icon?: string;
  /** The region it is played in. */
  continent?: string;
  /** 1 a league in numbered rounds, anything else a cup. */
  leagueType?: number;
  sumRound?: Id;
  /** Newest first. */
  leagueSeasons?: LeagueSeason[];
}

type Odds = 'oddsAsia' | 'bigsmall' | 'oddsEurope';

/** A match in schedules of a league or a team. The odds are texts of fields: 1 the line, 3 how it came out. */
export interface LeagueMatchItem extends Partial<Omit<SportsMatch, Odds>>, Partial<Record<Odds, string | string[]>> {
  matchId: Id;
  /** What a tap on a result of a team reports. */
  leagueMatchId?: Id;
  homeTeamName?: string;
  awayTeamName?: string;
}

/** One player in a ranking, best first. */
export interface PlayerRankRow {
  playerId?: Id;
  playerName?: string;
  playerLogo?: string;
  teamName?: string;
  teamLogo?: string;
  shirtNum?: Id;
  position?: string;
  /** The value he is ranked by. */
  number?: Id;
  /** Penalty goals among his goals. */
  penaltyKick?: Id;
  /** The value per match. */
  persents?: Id;
}

/** What season pickers offer. */
export const PICKED_SEASONS = 10;

/** The half of a year that an entry stands for. */
export function halfMark(flag: number | undefined): string {
  return { 1: '春', 2: '秋' }[flag ?? 0] ?? '';
}

/** The places of an odds text. */
export function oddsFields(odds: string | string[] | undefined): string[] {
  return typeof odds === 'string' ? odds.split(';') : (odds ?? []);
}
