import type { PageKey } from '@app/core/navigation/pages';
import type { IconName } from '@app/ui/icon/names';
import { codeText } from '@app/ui/pipes/code-text-pipe';

export const SAME_ODDS = 1;
export const KELLY = 2;
export const DISPERSION = 3;
export const EXCHANGE = 4;
export const STREAKS = 5;
export const MOVES = 6;
export const INJURIES = 7;
export const TEAM_NEWS = 99;

interface VipModelType {
  name: string;
  icon: IconName;
  /** One line under the name. */
  slogan: string;
  /** The number by which the server's lists know the model. */
  queryType: number;
  /** How its lists are ordered with the clearest matches first. */
  best?: string;
}

/** The models that the membership opens, by the number that pages use. */
export const VIP_MODELS: Readonly<Record<number | string, VipModelType | undefined>> = {
  [SAME_ODDS]: { name: '历史同指', icon: 'layers-outline', slogan: '历史同指赛果分布', queryType: 3, best: '同指最优' },
  [KELLY]: { name: `${codeText('K1L1')}方差`, icon: 'aperture-outline', slogan: '测算市场返还风险', queryType: 2, best: '凯利最优' },
  [DISPERSION]: { name: `${codeText('L2S1')}数据`, icon: 'planet-outline', slogan: '反映机构观点分歧', queryType: 1, best: '离散最优' },
  [EXCHANGE]: { name: `${codeText('B1F1')}指数`, icon: 'repeat-outline', slogan: '必发交易数据倾向', queryType: 6, best: '指数最优' },
  [STREAKS]: { name: '极限战绩', icon: 'stats-chart-outline', slogan: '物极必反极限预警', queryType: 12 },
  [MOVES]: { name: '异动赛事', icon: 'analytics-outline', slogan: '实时查询异动数据', queryType: 10 },
  [INJURIES]: { name: '伤停身价', icon: 'people-outline', slogan: '两队伤停与身价对比', queryType: 11 },
  [TEAM_NEWS]: { name: '球队情报', icon: 'newspaper-outline', slogan: '两队最新情报', queryType: 99 },
};

/** What a model knows of one match, whole. */
export const DETAIL_PAGES: Readonly<Record<number, PageKey | undefined>> = {
  [SAME_ODDS]: 'VipSameOddsDetailPage',
  [KELLY]: 'VipKellyDetailPage',
  [DISPERSION]: 'VipDisperseDetailPage',
  [EXCHANGE]: 'VipBetfairDetailPage',
};
