import type { PrizeKind, RedPacketAward } from './match-red-packets-service';

export interface PrizeRow {
  index: number;
  text: string;
  count: number;
}

const COUPONS = [1, 2];

/** What was won, in the order of the kinds: coupons one by one, everything else added up. */
export function prizeRows(kinds: readonly PrizeKind[], awards: readonly RedPacketAward[]): PrizeRow[] {
  return kinds.flatMap(({ index, description }) => {
    const own = awards.filter(({ winningType }) => winningType === index);
    const count = own.reduce((sum, { winningGiftNum }) => sum + Number(winningGiftNum), 0);
    if (!index || !count) return [];
    if (!COUPONS.includes(index)) return { index, text: description, count };
    return own.map(({ winningTypeDesc, winningGiftNum }) => ({ index, text: winningTypeDesc, count: winningGiftNum }));
  });
}
