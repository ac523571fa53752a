import type { Id } from '@app/core/sports/sport';

/** Which matches of a team count. Each choice of the user makes a new one, and what is on screen loads by it. */
export interface TeamSelection {
  teamId: Id;
  seasonName?: string;
  leagueIds?: Id[];
  /** The season is on: there may be matches to come. */
  hasCurrent: boolean;
  /** 0 all matches, 1 home, 2 away. */
  homeAway: number;
  /** Only so many of the last or next matches. */
  matchCount?: number;
  /** The user filtered what he sees: finished matches stay finished ones. */
  keepsStatus?: boolean;
}
