/*
 * Holds the rights of members as plain data, from which the rights block builds its tiles. A right
 * leads to a page, with parameters if need be, or to the popup named by `weal`. Those whose text
 * depends on the daily number or on the models are functions; the rest are constants that several
 * lists share.
 */
import type { PageParams } from '@app/core/navigation/nav-service';
import type { PageKey } from '@app/core/navigation/pages';
import type { IconName } from '@app/ui/icon/names';

import type { WealType } from './vip-introduce';

/** Something that the membership gives, and where it is found. */
export interface VipRight {
  title: string;
  note?: string;
  icon: IconName;
  isNew?: boolean;
  /** What its taps are reported as, when not its title. */
  name?: string;
  page?: PageKey;
  params?: PageParams;
  /**
   * Wins over `page` when both are set. A right with neither does nothing when tapped.
   */
  weal?: WealType;
}

const model = (type: number): Pick<VipRight, 'page' | 'params'> => ({ page: 'VipSpecialV3ListPage', params: { type } });
/**
 * `OWN_MODELS` spreads this last, so it replaces the page and keeps the type: the model of type 3
 * opens `SpecialV3ListPage` with 3 again.
 */
const ownModel = (type: number): Pick<VipRight, 'page' | 'params'> => ({ page: 'SpecialV3ListPage', params: { type } });

const INFORMATION: VipRight = { title: '球队情报', icon: 'newspaper-outline', page: 'VipInformationlistPage' };
const BADGE: VipRight = { title: '会员标识', icon: 'diamond-outline', weal: 'hybs' };
const SERVICE: VipRight = { title: '专属客服', icon: 'headset-outline', weal: 'zskf' };
/**
 * Has neither a page nor a `weal`, so it is only there to be read.
 */
const MORE: VipRight = { title: '新增权益', icon: 'gift-outline' };

/**
 * Spreading `INFORMATION` into a new object gives it a note here without changing the constant
 * that `OWN_MORE` also uses.
 */
export const largeRights = (windMarksPerDay: number, withModels: boolean): VipRight[] => [
  {
    title: '专家风向标',
    icon: 'compass-outline',
    page: 'WindMarkListPage',
    note: withModels
      ? `专家推荐大数据分布，会员每日免费解锁${windMarksPerDay}场`
      : `Velqo专家推荐结果大数据分布\n会员每日免费解锁${windMarksPerDay}场`,
  },
  {
    ...INFORMATION,
    note: withModels ? '比赛独家情报,第一时间推送，助力科学决策' : 'Velqo会员可免费查看Velqo爆料\n和赛事情报解读',
  },
];

export const WARNINGS: VipRight[] = [
  { title: '极限战绩', note: '物极必反极限预警', icon: 'stats-chart-outline', isNew: true, ...model(5) },
  { title: '异动赛事', note: '实时查询异动数据', icon: 'analytics-outline', isNew: true, ...model(6) },
];

/**
 * Titles and reported names differ here, so changing a title leaves the statistics as they were.
 */
export const MODELS: VipRight[] = [
  { title: '离散数据', note: '看机构观点分歧', icon: 'planet-outline', name: '离散指数', ...model(3) },
  { title: '凯利方差', note: '看市场返还风险', icon: 'aperture-outline', name: '凯利指数', ...model(2) },
  { title: '历史同指', note: '历史结果分布', icon: 'layers-outline', name: '历史同赔', ...model(1) },
  { title: '必发指数', note: '必发交易数据', icon: 'repeat-outline', name: '必发盈亏', ...model(4) },
];

/** What members of the earlier level look at: the models on their own pages. */
export const OWN_MODELS: VipRight[] = MODELS.map(right => ({ ...right, ...ownModel(Number(right.params?.['type'])) }));

/**
 * With the models one more right comes first, that of type 7; otherwise the list is just the three
 * shared ones.
 */
export const moreRights = (withModels: boolean): VipRight[] => [
  ...(withModels ? [{ title: '伤停身价', icon: 'people-outline', isNew: true, ...model(7) } satisfies VipRight] : []),
  BADGE,
  SERVICE,
  MORE,
];

export const OWN_MORE: VipRight[] = [INFORMATION, BADGE, SERVICE, MORE];
