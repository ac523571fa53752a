/*
 * Holds the names, help texts, icons and detail pages of the models in one table, keyed by model
 * type. Names are read through modelName, while other fields are taken from the table directly.
 * Optional fields may be absent from an entry, so whoever reads them has to handle that.
 */
import type { PageKey } from '@app/core/navigation/pages';
import { codeText } from '@app/ui/pipes/code-text-pipe';

/** The type that stands for the experts' wind marks: bought like a model, shown elsewhere. */
export const WIND_MARK = 6;

interface ModelType {
  name: string;
  /** One line under the name on cards. */
  slogan?: string;
  /** What the model does, for its help page. */
  about: string;
  /** Of its picture. */
  icon?: string;
  /**
   * Types 5 and 6 have none here, so check it before navigating.
   */
  detailPage?: PageKey;
}

/**
 * Object keys are texts, so 7 and "7" find the same entry. The undefined in the type makes callers
 * reckon with types that aren't listed. Names built with codeText are made once, when the module
 * loads.
 */
export const MODEL_TYPES: Readonly<Record<number | string, ModelType | undefined>> = {
  1: {
    name: '同指精选',
    slogan: '历史同指赛果分布',
    about: '找出历史上指数相同的比赛，看它们的赛果分布',
    icon: 'dttz',
    detailPage: 'SameOddsDetailPage',
  },
  2: {
    name: `${codeText('K1L1')}寻胆`,
    slogan: '测算市场返还风险',
    about: '对比各机构的返还风险，寻找稳胆',
    icon: 'klfc',
    detailPage: 'KellyDetailPage',
  },
  3: {
    name: `${codeText('L2S1')}分歧`,
    slogan: '反映机构观点分歧',
    about: '衡量各机构对同一赛果的看法有多大分歧',
    icon: 'lszs',
    detailPage: 'LisanDetail',
  },
  4: {
    name: `${codeText('B1F1')}倾向`,
    slogan: '必发交易数据倾向',
    about: '从交易量和价位看市场资金的倾向',
    icon: 'bfzs',
    detailPage: 'BetfairDetailPage',
  },
  5: { name: '热度分布', about: '各赛果的关注热度' },
  [WIND_MARK]: { name: '专家风向标', about: '多位专家对同一场比赛的看法汇总', icon: 'fxb' },
  7: { name: '差异分析', slogan: '洞察机构意图', about: '比较实际指数与理论指数的差异', icon: 'cyfx', detailPage: 'DifferenceDetail' },
  8: { name: '五维雷达', slogan: '多维度智能分析', about: '从五个维度对比两队实力', icon: 'wwld', detailPage: 'RadarDetail' },
  9: { name: '泊松分布', slogan: '泊松大数据模型', about: '由两队进失球推算各比分的概率', icon: 'bsfb', detailPage: 'PoissonDetail' },
  10: { name: '冷门预警', slogan: '差异数据精准抓冷', about: '找出可能爆冷的比赛', icon: 'lmyj', detailPage: 'UnpopularDetail' },
  11: { name: '冷热偏差', slogan: '冷热倾向一目了然', about: '比较投注热度与指数概率的偏差', icon: 'lrpx', detailPage: 'DeviationDetail' },
  12: { name: '罗盘定位', slogan: '精准定位数据偏差', about: '在指数罗盘上定位偏离的赛果', icon: 'lpdw', detailPage: 'CompassDetail' },
  13: { name: '市场异动', slogan: '异动比赛一网打尽', about: '捕捉短时间内的异常变化', icon: 'scyd', detailPage: 'MarketChangesDetail' },
  14: { name: '走势寻踪', slogan: 'SP值拟合度分布', about: '寻找指数走势相似的历史比赛', icon: 'zsgz', detailPage: 'TrendDetail' },
};

/**
 * A missing or unlisted type gives an empty text, not an error, so templates can print the result
 * as it is.
 */
export const modelName = (type: number | string | undefined): string => MODEL_TYPES[type ?? '']?.name ?? '';
