import type { MediaFlags } from '@app/core/sports/bt-data-service';
import type { SportsMatch } from '@app/core/sports/match-row';
import type { Id } from '@app/core/sports/sport';

export interface BkSeason {
  id: Id;
  name: string;
  /** The day by which it is over. */
  endTime?: string;
}

/** Parameters of a page are texts; the service wants numbers. */
export const toNumber = (value: unknown): number => Number(value) || 0;

export const sameId = (one: Id | undefined, other: Id | undefined): boolean => String(one ?? '') === String(other ?? '');

/** A league that a team or a player took part in, with the seasons of it, the newest first. */
export interface BkLeagueSeasons {
  leagueId: Id;
  leagueName?: string;
  seasonList?: BkSeason[];
}

/** A league as its own pages and those of its teams read it. */
export interface BkLeagueInfo {
  nameCn?: string;
  nameCnShort?: string;
  icon?: string;
  countryName?: string;
  /** Its teams are split into two conferences. */
  part?: Id | boolean;
  /** 1 one table for all, 2 a cup with groups. */
  leagueType?: Id;
  currMatchSeason?: string;
  /** Empty once the season is over. */
  currStageName?: string;
  /** Newest first. */
  seasonList?: BkSeason[];
}

/** A match in the schedule of a league or a team. Points stand with the away side first. */
export interface BkLeagueMatchRow extends Partial<SportsMatch>, MediaFlags {
  matchId: Id;
  let?: string;
  /** The match opens a run of two or three on consecutive days; High: a heading stands between its rows. */
  backToBackTwo?: boolean;
  backToBackThree?: boolean;
  backToBackTwoHigh?: boolean;
  backToBackThreeHigh?: boolean;
}

/** The places of an odds text; none for a text too short to hold a line. */
export const oddsFields = (odds: string | undefined): string[] => (odds && odds.length > 3 ? odds.split(';') : []);

/** Away and home points of a score text. */
export function pointsOf(score: string | undefined): [away: number, home: number] {
  const [away, home] = (score ?? '').split(':').map(Number);
  return [away || 0, home || 0];
}
