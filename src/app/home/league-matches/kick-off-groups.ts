import { groupBy } from '@app/core/lists/group-by';
import type { MatchRow } from '@app/matches';

export interface KickOffGroup {
  /** Such as "03-05 19:30". */
  time: string;
  rows: readonly MatchRow[];
}

/** Matches that begin at the same minute, in the order of the list. */
export function kickOffGroups(rows: readonly MatchRow[]): KickOffGroup[] {
  const groups = groupBy(rows, ({ matchDate = '', matchTime = '' }) => `${matchDate.slice(5)} ${matchTime}`);
  return [...groups].map(([time, same]) => ({ time, rows: same }));
}
