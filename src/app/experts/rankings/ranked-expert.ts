/** An expert in a ranking. */
export interface RankedExpert {
  memberId: number;
  nickName: string;
  icon?: string;
  level?: number;
  describe?: string;
  /** The user follows him. */
  attention?: boolean;
  /** Such as "近10中8". */
  record?: string;
  /** Hits in a row. */
  lhcount?: number;
  /** From 0 to 1. */
  d30WinRatio?: number;
}

/** Hits in a row, and when the first and the last of them were played. */
export interface BestStreak {
  lhcount: number;
  startTime: number;
  endTime: number;
}
