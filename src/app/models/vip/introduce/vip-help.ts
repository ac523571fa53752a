/*
 * Holds the help texts of four models, keyed by the model's type, for the help page to look up.
 * Words that occur in many texts are resolved once through codeText when the module loads and then
 * put into the templates, so a term reads the same everywhere. Titles made by whatIs take the
 * model's name from VIP_MODELS.
 */
import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { HelpSection } from '../../introduce/help-sections';
import { VIP_MODELS } from '../catalog/vip-model-types';

/**
 * The page shows the subtitle beside the model's name and the sections in the order of the array.
 */
export interface VipModelHelp {
  subtitle: string;
  sections: HelpSection[];
}

const KELLY = codeText('K1L1');
const ODDS = codeText('P1L3');
const RETURN = codeText('F6H2L3');
const SPREAD = codeText('L2S1');
const EXCHANGE = codeText('B1F1');
const EXAMPLE = '帮助示例';
/**
 * Used twice in the second model's help: at the end of the explanation of the variance and as the
 * text of its example.
 */
const VARIANCE = '方差越大，说明各机构对该赛果的分歧越大，该赛果越难打出；反之则越容易打出。';

/**
 * The type must be a key of VIP_MODELS; otherwise the title would contain the word undefined.
 */
const whatIs = (type: number): string => `什么是${VIP_MODELS[type]?.name}？`;

/**
 * Numeric keys are strings at run time, so the page's type '2' finds entry 2. The undefined in the
 * value type makes callers handle a type without help.
 */
export const VIP_HELP: Readonly<Record<string, VipModelHelp | undefined>> = {
  1: {
    subtitle: '历史相同指数的大数据赛果分布',
    sections: [
      { title: whatIs(1), texts: ['历史同指是历史上指数相同的比赛的赛果分布，可以由相同指数的历史赛果预判本场比赛的走向。'] },
      { title: EXAMPLE, texts: ['比赛指数的历史赛果分布，可以作为判断比赛走向的指标之一。'], picture: 'img_tzjx.png' },
    ],
  },
  2: {
    subtitle: '反应各项数据在市场中的各种风险',
    sections: [
      {
        title: `什么是${KELLY}？`,
        texts: [
          `${KELLY}指数是市场平均概率与某一机构指数的乘积，反映每项指数在市场中的风险。某项的${KELLY}指数高于${RETURN}时，市场风险较高，较难打出。`,
        ],
      },
      {
        title: EXAMPLE,
        texts: [],
        formulas: [`${KELLY}值=某结果${ODDS}*该结果对应的市场各机构的平均概率`],
        picture: 'img_klxd.png',
        reading: [
          `${KELLY}指数分为初始值和即时值。高于${RETURN}，风险较高，赛果较难打出；低于${RETURN}，风险较低，赛果较易打出。一般来说，越接近${RETURN}，该赛果越容易打出。`,
        ],
      },
      { title: '什么是方差？', texts: [`方差以${KELLY}指数为基础，进一步衡量各机构对${RETURN}的分歧。${VARIANCE}`] },
      {
        title: EXAMPLE,
        texts: [VARIANCE],
        formulas: [`${KELLY}方差=(该公司该结果${KELLY}值-各机构该结果${KELLY}值的平均值)^2`],
        picture: 'img_klfc.png',
      },
    ],
  },
  3: {
    subtitle: `${ODDS}平均值与${ODDS}差值平均值求和`,
    sections: [
      {
        title: whatIs(3),
        texts: [
          `${SPREAD}值是百家${ODDS}平均值与每家机构指数之差的绝对值求和后的平均数。数值小，说明机构观点接近，赛果较易打出；数值大，说明分歧较大，赛果较难打出。`,
        ],
      },
      {
        title: EXAMPLE,
        texts: ['1. 通过离散计算得出离散值'],
        formulas: [`离散数据计算公式：百家${ODDS}平均值与每家${ODDS}差值的绝对值的求和`],
        picture: 'img_lsfq.png',
        reading: ['2. 离散度占比小则观点接近，离散度占比大则分歧越大。'],
      },
    ],
  },
  4: {
    subtitle: `根据${EXCHANGE}交易数据形成的分析指数`,
    sections: [
      {
        title: whatIs(4),
        texts: [`${EXCHANGE}是英国的一家交易所。${EXCHANGE}指数由其交易数据经大量计算、记录和统计分析形成，是反映市场倾向的数据体系。`],
      },
      { title: EXAMPLE, texts: [`${EXCHANGE}交易数据的分布，可以作为判断比赛走向的指标之一。`], picture: 'img_bfqx.png' },
    ],
  },
};
