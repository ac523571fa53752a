const PLAYS: [word: string, type: string][] = [
  ['大小球', 'dxq'],
  ['胜分差', 'sfc'],
  ['让分胜负', 'rfsf'],
  ['胜负', 'sf'],
  ['单关', 'dg'],
  ['2串1', '2c1'],
];
const REFUND = '不中退款';
const BASKETBALL_NAME = '篮球';

/** The list of tips that fits a page: its title may name a play. */
export const tipHallParams = (title: string, race?: number): { qiuFlag: number; notWinRefund: boolean; type: string } => ({
  qiuFlag: race || (title.includes(BASKETBALL_NAME) ? 2 : 1),
  notWinRefund: title.includes(REFUND),
  type: PLAYS.find(([word]) => title.includes(word))?.[1] ?? 'all',
});

/** The same for interpretations. */
export const interpretationsParams = (title: string, race?: number): { type: number; notWinRefund?: true } => ({
  type: race === 3 ? 3 : race === 2 || title.includes(BASKETBALL_NAME) ? 2 : 0,
  ...(title.includes(REFUND) && { notWinRefund: true }),
});
