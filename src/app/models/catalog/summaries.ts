/*
 * Turns the figures of several models into the common Summary shape of titled rows with groups of
 * texts. The builders keep no state, and they put the outcomes in the order home win, draw, away
 * win, which the table relies on for its columns. Missing figures become empty text or a dash, so
 * a row keeps its number of cells. kellyFiguresOf only renames fields, so that kellySummary can
 * work on both sources.
 */
import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { DispersionSummary, SameOddsResult, VipExchangeMatch } from '../vip/catalog/vip-records';
import type { KellyFigures } from './detail-records';
import { closestKelly } from './kelly-picks';
import type { PredictionData } from './prediction-data';
import { percent, plain, type Summary, type SummaryRow, twoDecimals, whole } from './summary-table';

/** How past matches with the same odds ended. */
export function sameOddsSummary(first: SameOddsResult | undefined, now: SameOddsResult | undefined): Summary {
  const both = [first, now];
  // A missing result leaves the bare words, while a count of 0 is kept and gives "0胜", because ??
  // replaces only null and undefined.
  const counts = (result: SameOddsResult | undefined): string[] => [
    `${result?.homeWinNum ?? ''}胜`,
    `${result?.drawNum ?? ''}平`,
    `${result?.awayWinNum ?? ''}负`,
  ];
  return {
    rows: [
      { title: 'SP值', groups: both.map(result => plain(result?.homeWinOdds, result?.drawOdds, result?.awayWinOdds)) },
      { title: '同指', groups: both.map(result => plain(...counts(result))) },
    ],
  };
}

/** The index closest to the return can be marked. */
export function kellySummary(figures: KellyFigures, isMarked = true): Summary {
  // The field names are put together from the moment and an ending, so both moments need fields
  // with the same endings.
  const row = (title: string, moment: 'initial' | 'immediate'): SummaryRow => {
    // The mark is a value and not a position, so equal indexes are all marked. When there is no
    // mark, the check for undefined below keeps missing indexes from matching it.
    const mark = isMarked ? closestKelly(figures, moment) : undefined;
    const kelly = [figures[`${moment}WinKelly`], figures[`${moment}DrawKelly`], figures[`${moment}LoseKelly`]];
    const variances = [figures[`${moment}WinVariance`], figures[`${moment}DrawVariance`], figures[`${moment}LoseVariance`]];
    return {
      title,
      groups: [
        [{ text: percent(figures[`${moment}LostRate`]), isOn: true }],
        kelly.map(index => ({ text: twoDecimals(index), isOn: mark !== undefined && index === mark })),
        plain(...variances.map(whole)),
      ],
    };
  };
  return { heads: [codeText('F6H2L3'), codeText('K1L1'), '方差'], rows: [row('初始', 'initial'), row('即时', 'immediate')] };
}

/** The figures of the models' own pages under the names that lists use. */
export const kellyFiguresOf = (data: PredictionData['predictionKellyJsonDo']): KellyFigures => ({
  ss: data?.ss,
  ii: data?.ii,
  initialWinKelly: data?.firstWinKelly,
  initialDrawKelly: data?.firstDrawKelly,
  initialLoseKelly: data?.firstLoseKelly,
  initialLostRate: data?.firstRate,
  initialWinVariance: data?.firstWinFc,
  initialDrawVariance: data?.firstDrawFc,
  initialLoseVariance: data?.firstLoseFc,
  immediateWinKelly: data?.winKelly,
  immediateDrawKelly: data?.drawKelly,
  immediateLoseKelly: data?.loseKelly,
  immediateLostRate: data?.rate,
  immediateWinVariance: data?.winFc,
  immediateDrawVariance: data?.drawFc,
  immediateLoseVariance: data?.loseFc,
});

export function dispersionSummary(data: DispersionSummary): Summary {
  // The texts are rounded but the shares use the full values: 1, 1 and 2 give "1.00", "1.00",
  // "2.00" and widths of 25, 25 and 50.
  const row = (title: string, ...values: (number | undefined)[]): SummaryRow => ({
    title,
    groups: [plain(...values.map(twoDecimals))],
    shares: sharesOf(...values),
  });
  return {
    rows: [
      row('初始', data.startedWinDiscreteVal, data.startedDrawDiscreteVal, data.startedLostDiscreteVal),
      row('即时', data.winDiscreteVal, data.drawDiscreteVal, data.lostDiscreteVal),
    ],
    foot: '离散度占比小则观点接近，离散度占比大则分歧越大',
  };
}

export function exchangeSummary(data: VipExchangeMatch): Summary {
  // A value of 0 is a figure and shows as "0%"; only undefined gives the dash.
  const index = (value: number | undefined): string => (value === undefined ? '-' : `${value}%`);
  return {
    rows: [
      {
        title: `${codeText('B1F1')}价位`,
        groups: [plain(`胜 ${data.homeOdds ?? '-'}`, `平 ${data.drawOdds ?? '-'}`, `负 ${data.awayOdds ?? '-'}`)],
      },
      { title: `${codeText('B1F1')}指数`, groups: [plain(index(data.homeIndex), index(data.drawIndex), index(data.awayIndex))] },
    ],
  };
}

/** In percent; without a sum there are none. */
export function sharesOf(...values: (number | undefined)[]): number[] {
  // A missing value would make the sum NaN, so it counts as 0: 2, undefined and 6 add up to 8 and
  // give 25, 0 and 75.
  const numbers = values.map(value => Number(value) || 0);
  const sum = numbers.reduce((all, value) => all + value, 0);
  return numbers.map(value => (sum ? (100 * value) / sum : 0));
}
