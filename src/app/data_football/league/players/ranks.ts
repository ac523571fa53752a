import type { PlayerRankRow } from '../../records';

export interface RankedPlayer extends PlayerRankRow {
  no: number;
  /** His place in the whole list, from 1. */
  index: number;
}

/** Equal values share a rank and the next one skips; who has nothing has none. */
export function rankPlayers(list: readonly PlayerRankRow[]): RankedPlayer[] {
  let rank = 1;
  let run = 1;
  return list.flatMap((row, place) => {
    const value = Number(row.number);
    if (!(value > 0)) return [];
    if (place > 0) {
      if (value === Number(list[place - 1]?.number)) run++;
      else [rank, run] = [rank + run, 1];
    }
    return [{ ...row, no: rank, index: place + 1 }];
  });
}
