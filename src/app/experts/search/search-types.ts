export interface ExpertSearchRow {
  memberId: number;
  name: string;
  icon?: string;
  level?: number;
  /** Stands in where `level` is missing. */
  expertLevel?: number;
  /** What he sells on matches that have not begun. */
  unOpenedCount?: number;
}

export interface HotUserRow {
  memberId: number;
  account: string;
}
