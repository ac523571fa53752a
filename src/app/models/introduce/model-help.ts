/*
 * Holds the help texts of the models as constant data, keyed by model type. Terms that recur come
 * from `codeText` and are put into the texts while the module loads. The introduce page takes an
 * entry apart: `about` becomes one section, and the caption, formulas, picture and reading become
 * the example section.
 */
import { codeText } from '@app/ui/pipes/code-text-pipe';

/**
 * The names `formulas`, `picture` and `reading` are the same as in HelpSection, because the
 * introduce page spreads them into a section as they are. The compiler does not report unknown
 * properties that come from a spread, so renaming an optional one here would silently drop it from
 * the page.
 */
export interface ModelHelp {
  /** What the model is. */
  about: string[];
  /**
   * Shown with the example, below the caption and above the picture, not next to `about`.
   */
  formulas?: string[];
  /** Over the example. */
  caption?: string;
  /** The example, a file of the help pictures. */
  picture: string;
  /** How to read the example. */
  reading?: string[];
}

/**
 * These terms are worked out once, at load, and the texts below keep the results as fixed strings.
 */
const KELLY = codeText('K1L1');
const ODDS = codeText('P1L3');
const RETURN = codeText('F6H2L3');
const SPREAD = codeText('L2S1');
const EXCHANGE = codeText('B1F1');

/**
 * Model 2 uses this sentence twice, in `about` and under its picture.
 */
const LARGE_VARIANCE = `方差越大，说明机构之间的分歧越大，该赛果越难打出。`;

/**
 * Number keys are strings at run time, so the page's type '2' finds the entry 2. There is no entry
 * for 5 or 6: the lookup gives undefined, and the value type makes readers handle that. `picture`
 * is a bare file name, to which HelpSections adds the folder.
 */
export const MODEL_HELP: Readonly<Record<string, ModelHelp | undefined>> = {
  1: {
    about: [
      '同指数据是指历史上指数相同的比赛的赛果分布，可以用来预判本场比赛的走向。',
      '模型统计这些历史比赛的胜平负分布，经过运算得出本场比赛的观点。',
    ],
    caption: '比赛指数的历史赛果分布，可以作为判断比赛走向的指标之一。',
    picture: 'img_tzjx.png',
  },
  2: {
    about: [
      `${KELLY}值衡量机构对某一赛果的赔付风险。${KELLY}值高于${RETURN}时，该赛果较难打出。`,
      `方差以${KELLY}值和${RETURN}为基础，反映各机构之间的差异。`,
      LARGE_VARIANCE,
      '模型根据方差的大小和变化，得出本场比赛的观点。',
    ],
    formulas: [
      `${KELLY}值=某结果${ODDS}*该结果对应的市场各机构的平均概率`,
      `${KELLY}方差=(该公司该结果${KELLY}值-各机构该结果${KELLY}值的平均值)^2`,
    ],
    picture: 'img_klxd.png',
    reading: [`对比初始与即时的${KELLY}值：越接近${RETURN}，该赛果越容易打出；高出越多，越难打出。`, LARGE_VARIANCE],
  },
  3: {
    about: [
      `${SPREAD}值是每家机构的${ODDS}与百家平均${ODDS}之差的绝对值的平均数。数值小，说明机构看法一致，赛果容易打出；数值大，说明分歧大，赛果较难打出。`,
      `模型根据${SPREAD}值的大小和变化，得出本场比赛的观点。`,
    ],
    formulas: [`${SPREAD}数据计算公式：百家${ODDS}平均值与每家${ODDS}差值的绝对值的求和。`],
    picture: 'img_lsfq.png',
    reading: ['数值越小，机构看法越一致，赛果越容易打出；数值越大，分歧越大，赛果越难打出。'],
  },
  4: {
    about: [
      `${EXCHANGE}是一家交易所。${EXCHANGE}指数由成交量数据计算和分析得出，反映市场的倾向。`,
      '模型结合历史上指数相同的比赛，得出本场比赛的观点。',
    ],
    caption: `通过分析${EXCHANGE}成交数据分布，可以作为判断比赛走向的指标之一。`,
    picture: 'img_bfqx.png',
  },
  7: {
    about: ['差异分析比较比赛的理论概率与用户的倾向，模型根据两者的差异得出本场比赛的观点。'],
    caption: '差异越大，代表越热，不易打出',
    picture: 'img_cyfx.png',
  },
  8: {
    about: ['五维雷达从五个维度综合评价两支球队，并以雷达图呈现。', '五个维度分别是：指数、积分、近况、主客能力和历史交锋。'],
    caption: '雷达评价结合模型算法，得出本场比赛的观点',
    picture: 'img_wwld.png',
  },
  9: {
    about: ['球队的进球数服从泊松分布。模型由此推算合理的让球数，与机构的实际让球对比，看出机构的真实意图。'],
    picture: 'img_bsfb.png',
  },
  10: {
    about: ['模型跟踪每场比赛从初始到即时的数据，对比亚洲与欧洲数据，挑出变化异常的比赛。'],
    caption: '监控异常变化，对可能爆冷的比赛进行分析。',
    picture: 'img_lmyj.png',
  },
  11: {
    about: [
      '对比用户支持率与市场概率，可以看出某个选项偏热还是偏冷。',
      '冷热偏差=用户支持率-市场概率',
      '偏差的绝对值越大，推荐的选项越容易打出。',
    ],
    picture: 'img_lrpc.png',
  },
  12: {
    about: [
      '模型为比赛计算理论让球定价（罗盘定价），并与即时让球定价对比。偏差的绝对值越大，推荐的选项越容易打出。',
      '偏差值=即时让球定价-罗盘定价',
      '即时让球定价=即时让球+（客队水位-主队水位）/2',
    ],
    picture: 'img_lpdw.png',
  },
  13: {
    about: [
      '欧洲指数随球队消息和市场变化。即时指数与初始指数相差较大时，就是市场异动。',
      '变化幅度以热门项的初始概率为基础计算。',
      '变化幅度=（即时概率-初始概率）/初始概率*100%',
      '变化幅度为正值，表示热门项容易打出；为负值，表示热门项不易打出。',
    ],
    picture: 'img_scyd.png',
  },
  14: {
    about: [
      '各个时间点的指数连成走势曲线。模型找出历史上走势相似的比赛，对比其打出比例与理论概率。',
      '打出比例>理论概率，代表一赔项容易打出',
      '打出比例＜理论概率，代表一赔项不容易打出',
    ],
    picture: 'img_zsgz.png',
  },
};
