/** How an expert's interpretations of a league did in thirty days. */
export interface LeagueHit {
  leagueId: number;
  leagueName?: string;
  d30OpenCount?: number;
  d30WinCount?: number;
  /** From 0 to 1. */
  d30WinRatio?: number;
}
