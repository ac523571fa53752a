import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import type { Choice } from '@app/ui/choices/choices';

import type { PlanFilter } from '../data/plan-service';

const TWO = 'GG_2_1';
const BY_HITS = 1;
const BY_RETURN = 2;

export interface PlayTab {
  playType: string;
  /** In the page's address. */
  word: string;
  /** None: there is no tab for it. */
  label?: string;
}

const TABS: Record<number, PlayTab[]> = {
  [FOOTBALL]: [
    { word: 'all', playType: 'all', label: '全部' },
    { word: '2c1', playType: TWO, label: '2串1' },
    { word: 'dg', playType: '4071&4076', label: '单关' },
    { word: 'yp', playType: '4078' },
    { word: 'dxq', playType: '4079' },
  ],
  [BASKETBALL]: [
    { word: 'all', playType: 'all', label: '全部' },
    { word: '2c1', playType: TWO, label: '2串1' },
    { word: 'rfsf', playType: '4062', label: '让分胜负' },
    { word: 'dxf', playType: '4064', label: '大小分' },
    { word: 'sf', playType: '4061', label: '胜负' },
    { word: 'sfc', playType: '4063', label: '胜分差' },
  ],
};

export const STATUSES: Choice<number>[] = [
  { value: 0, label: '未开赛' },
  { value: 1, label: '比赛中' },
  { value: 2, label: '已完场' },
];

const SORTS: Choice<number>[] = [
  { value: BY_HITS, label: '命中率' },
  { value: 8, label: '回报率' },
  { value: 11, label: '查看人气' },
  { value: 12, label: '带红人数' },
  { value: 4, label: '价格降序' },
  { value: 5, label: '价格升序' },
  { value: 6, label: '发布时间' },
];

export const tabsOf = (raceType: number): PlayTab[] => (TABS[raceType] ?? []).filter(({ label }) => label);

export const playTypeOf = (raceType: number, word: string | undefined): string =>
  TABS[raceType]?.find(tab => tab.word === word)?.playType ?? 'all';

/** Tips on two matches have no hit ratio to go by. */
export const sortsFor = ({ playType }: PlanFilter): Choice<number>[] =>
  playType === TWO ? SORTS.filter(({ value }) => value !== BY_HITS) : SORTS;

export const sortName = (sortType: number): string => {
  if (sortType === BY_HITS) return '准确率';
  return sortType === BY_RETURN ? '返奖率' : (SORTS.find(({ value }) => value === sortType)?.label ?? '');
};

export function firstFilter(raceType: number, word: string | undefined, notWinRefund: boolean): PlanFilter {
  return {
    playType: playTypeOf(raceType, word),
    status: 0,
    sortType: 8,
    raceType,
    leagueId: [],
    amountMode: 1,
    publishType: 0,
    notWinRefund,
    ownBuyAmount: false,
  };
}

/** Something is chosen that isn't told by a tab or a menu. */
export function isFiltered(filter: PlanFilter): boolean {
  const { raceType, playType, status, sortType } = filter;
  return JSON.stringify(filter) !== JSON.stringify({ ...firstFilter(raceType, undefined, false), playType, status, sortType });
}

/** For two matches hits give way to returns, and come back afterwards: unless the user has sorted otherwise by then. */
export function withPlayType(filter: PlanFilter, playType: string): PlanFilter {
  const { sortType } = filter;
  if (playType === TWO && sortType === BY_HITS) return { ...filter, playType, sortType: BY_RETURN };
  // Nothing else sorts by returns.
  if (playType !== TWO && sortType === BY_RETURN) return { ...filter, playType, sortType: BY_HITS };
  return { ...filter, playType };
}
