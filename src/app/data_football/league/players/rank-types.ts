export interface RankType {
  /** The service's number. */
  type: number;
  label: string;
  /** Over the values, where it isn't the label. */
  head?: string;
  /** What taps report, where it isn't the label. */
  report?: string;
  /** Not for a single team. */
  leagueOnly?: boolean;
}

export const RANK_TYPES: readonly RankType[] = [
  { type: 1, label: '射手', head: '进球(点球)', report: '射手榜' },
  { type: 2, label: '助攻', report: '助攻榜' },
  { type: 4, label: '抢断', report: '抢断榜', leagueOnly: true },
  { type: 6, label: '过人', report: '过人榜', leagueOnly: true },
  { type: 7, label: '射门' },
  { type: 8, label: '射正' },
  { type: 9, label: '传球' },
  { type: 10, label: '成功传球' },
  { type: 3, label: '关键传球', report: '威胁榜' },
  { type: 11, label: '拦截' },
  { type: 12, label: '封堵' },
  { type: 13, label: '解围' },
  { type: 14, label: '黄牌' },
  { type: 15, label: '红牌' },
  { type: 16, label: '出场时间' },
];
