/*
 * Makes the three percentages of a set of games, each with a note of the counts behind it; a
 * missing percentage reads 0%.
 */
import { countsText } from '@app/ui/match/analysis/counts-text';
import type { Figure } from '@app/ui/match/analysis/fight-summary';

import type { BkFightInfo, BkFightShares } from '../../data/past-games';

export type GamesInfo = BkFightInfo & Partial<BkFightShares>;

/** How often the team won, beat the spread, and saw many points. */
export function ratesOf(info: GamesInfo): [wins: Figure, ...againstLines: Figure[]] {
  // The order matters: callers take the win rate as the first item, or cut it off by position.
  return [
    { name: '胜率', value: `${info.per1 ?? 0}%`, note: countsText(info.resultStat, '胜负') },
    { name: '让分赢率', value: `${info.per2 ?? 0}%`, note: countsText(info.letResultStat, '赢走输') },
    { name: '总分大率', value: `${info.per3 ?? 0}%`, note: countsText(info.bigsmallResultStat, '大走小') },
  ];
}
