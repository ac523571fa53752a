import type { Id } from '@app/core/sports/sport';
import type { DetailMatch } from '@app/live';

/** The record of the page's match, which every tab is given. The away side comes first in all scores. */
export interface BkMatchDetail extends DetailMatch {
  matchId: Id;
  seasonId?: Id;
  /** 1 a league with a table; others are cups. */
  leagueType?: number;
  /** Set when the league has conferences. */
  part?: unknown;
  matchDate?: string;
  /** Milliseconds, once the page has read the record. */
  matchTime: number | string;
  status: number;
  /** Texts "away:home": the four quarters, half time, the whole score. */
  score?: readonly (string | undefined)[];
  /** One for each overtime. */
  extraScore?: readonly (string | undefined)[];
  /** What is left of the period. */
  remainTime?: string;
  homeId: Id;
  homeName: string;
  homeLogo?: string;
  homeRank?: Id;
  awayId: Id;
  awayName: string;
  awayLogo?: string;
  awayRank?: Id;
}

export type Points = readonly [away: number, home: number];

/** The points of a text "away:home"; nothing for a period without a score. */
export function pointsOf(text: string | null | undefined): Points | undefined {
  const [away, home] = (text ?? '').split(':').map(side => parseInt(side));
  return away === undefined || home === undefined || isNaN(away) || isNaN(home) ? undefined : [away, home];
}
