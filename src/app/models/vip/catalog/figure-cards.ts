/*
 * Turns the figures of the models into tables in two ways. The card builders take records and
 * return cards for display, while summaryOfRow starts from a list's row, parses the one block that
 * belongs to the model type and hands it to a shared summary builder. Values stand in the order
 * home win, draw, away win throughout, because heads, marks and bar shares are matched by position
 * alone. The functions keep no state.
 */
import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { KellyFigures } from '../../catalog/detail-records';
import { closestKelly } from '../../catalog/kelly-picks';
import { dispersionSummary, exchangeSummary, kellySummary, sameOddsSummary, sharesOf } from '../../catalog/summaries';
import { type Figure, percent, plain, type Summary, type SummaryValue, twoDecimals } from '../../catalog/summary-table';
import type { DispersionSummary, SameOddsResult, VipExchangeMatch } from './vip-records';
import { DISPERSION, EXCHANGE, KELLY, SAME_ODDS } from './vip-model-types';

export interface FigureRow {
  title: string;
  values: SummaryValue[];
  /** Stands under the values. */
  note?: string;
  /** Of the three outcomes, for a bar under the values. */
  shares?: number[];
}

/** A table of figures for home win, draw and away win. */
export interface FigureCard {
  title: string;
  note?: string;
  rows: FigureRow[];
  /** Rows above the heads 胜, 平 and 负: the handicap between two odds is no draw. */
  aboveHeads?: number;
  foot?: string;
}

const decimals = (...values: Figure[]): SummaryValue[] => values.map(value => ({ text: twoDecimals(value) }));

/**
 * The odds are row 0 and so stand above the heads, while the counts of results stand below them.
 */
const sameOdds = (title: string, label: string, result: SameOddsResult): FigureCard => {
  // Missing counts become 0 so that the sum stays a number: 3, undefined and 1 give 4场.
  const counts = [result.homeWinNum ?? 0, result.drawNum ?? 0, result.awayWinNum ?? 0];
  return {
    title,
    note: `共查询到相似比赛${counts.reduce((all, count) => all + count, 0)}场`,
    aboveHeads: 1,
    rows: [
      { title: label, values: plain(result.homeWinOdds, result.drawOdds, result.awayWinOdds) },
      { title: '赛果', values: plain(...counts.map(count => `${count}场`)), shares: sharesOf(...counts) },
    ],
  };
};

/**
 * A result that is missing leaves its card out, so there are none, one or two cards, the initial
 * one first.
 */
export const sameOddsCards = (first: SameOddsResult | undefined, now: SameOddsResult | undefined): FigureCard[] => [
  ...(first ? [sameOdds('相同初指', '初指', first)] : []),
  ...(now ? [sameOdds('相同即指', '即指', now)] : []),
];

/** The index that lies closest to the return is marked. */
export function kellyCards(kelly: KellyFigures): FigureCard[] {
  // `moment` is the prefix of the field names: 'initial' reads initialWinKelly, initialLostRate
  // and so on.
  const line = (title: string, moment: 'initial' | 'immediate'): FigureRow => {
    // The pick is a value, not a position, so equal indexes would all be marked. It must be tested
    // for undefined first: a missing index would otherwise equal a missing pick and be marked.
    const pick = closestKelly(kelly, moment);
    const values = [kelly[`${moment}WinKelly`], kelly[`${moment}DrawKelly`], kelly[`${moment}LoseKelly`]];
    return {
      title,
      values: decimals(...values).map((value, i) => ({ ...value, isOn: pick !== undefined && values[i] === pick })),
      note: `${codeText('F6H2L3')} ${percent(kelly[`${moment}LostRate`])}`,
    };
  };
  // Variances are rounded to whole numbers. A missing one becomes empty text, since Math.round
  // would make NaN of it.
  const whole = (title: string, moment: 'initial' | 'immediate'): FigureRow => {
    const values = [kelly[`${moment}WinVariance`], kelly[`${moment}DrawVariance`], kelly[`${moment}LoseVariance`]];
    return { title, values: plain(...values.map(value => (value === undefined ? '' : Math.round(value)))) };
  };
  return [
    { title: codeText('K1L1'), rows: [line('初始', 'initial'), line('即时', 'immediate')] },
    {
      title: '方差',
      rows: [whole('初始', 'initial'), whole('即时', 'immediate')],
      foot: '方差值越小，机构观点越趋同。反之，机构分歧则越大。',
    },
  ];
}

/**
 * Builds the card of the spread and, if winOdds is there, puts one with the odds in front of it.
 * That one field decides for all six odds.
 */
export function dispersionCards(data: DispersionSummary): FigureCard[] {
  // Fields with `started` hold the initial moment, those without it the present one.
  const [first, now] = [
    [data.startedWinDiscreteVal, data.startedDrawDiscreteVal, data.startedLostDiscreteVal],
    [data.winDiscreteVal, data.drawDiscreteVal, data.lostDiscreteVal],
  ];
  const spread: FigureCard = {
    title: `${codeText('L2S1')}值`,
    rows: [
      { title: '初始', values: decimals(...first), note: `${codeText('L2S1')}度`, shares: sharesOf(...first) },
      { title: '即时', values: decimals(...now), note: `${codeText('L2S1')}度`, shares: sharesOf(...now) },
    ],
    foot: '离散度占比小则观点接近，离散度占比大则分歧越大',
  };
  // Lists leave the odds out.
  if (data.winOdds === undefined) return [spread];
  const odds: FigureCard = {
    title: '欧指',
    rows: [
      { title: '初始', values: decimals(data.startedWinOdds, data.startedDrawOdds, data.startedLostOdds) },
      { title: '即时', values: decimals(data.winOdds, data.drawOdds, data.lostOdds) },
    ],
  };
  return [odds, spread];
}

/**
 * Takes indexes as they come, without the division by 100 that summaryOfRow applies to a list's
 * block: 45.2 shows as 45.2%.
 */
export function exchangeCards(data: VipExchangeMatch): FigureCard[] {
  // Only a missing index becomes a dash; 0 is a real figure and shows as 0%.
  const index = (value: number | undefined): string => (value === undefined ? '-' : `${value}%`);
  return [
    {
      title: '价位和指数',
      rows: [
        { title: `${codeText('B1F1')}价位`, values: plain(data.homeOdds, data.drawOdds, data.awayOdds) },
        { title: `${codeText('B1F1')}指数`, values: plain(index(data.homeIndex), index(data.drawIndex), index(data.awayIndex)) },
      ],
    },
  ];
}

/** What a list's row knows of its match. A block that can't be read counts as none. */
export function summaryOfRow(
  type: number,
  row: Partial<Record<'tongpeiData' | 'kailiData' | 'lisanData' | 'bifaData', string>>,
): Summary | undefined {
  // Each type reads only its own block. If that is missing or unreadable, `data &&` passes
  // undefined on, the same result as for a type not listed here.
  switch (type) {
    case SAME_ODDS: {
      const data = readJson<Record<string, number | undefined>>(row.tongpeiData);
      // The block is flat and keeps the initial figures under names that start with `f`, so
      // fhomeWinOdds becomes homeWinOdds here. The present figures already have the expected
      // names, so `data` itself can be passed as the second argument.
      const first = data && {
        ...{ homeWinOdds: data['fhomeWinOdds'], drawOdds: data['fdrawOdds'], awayWinOdds: data['fawayWinOdds'] },
        ...{ homeWinNum: data['fhomeWinNum'], drawNum: data['fdrawNum'], awayWinNum: data['fawayWinNum'] },
      };
      return data && sameOddsSummary(first, data);
    }
    case KELLY: {
      const data = readJson<KellyFigures>(row.kailiData);
      return data && kellySummary(data);
    }
    case DISPERSION: {
      const data = readJson<DispersionSummary>(row.lisanData);
      return data && dispersionSummary(data);
    }
    case EXCHANGE: {
      // In this case `plain` is a local list of name and value pairs and hides the imported
      // function. Each field of the block is divided, so 185 becomes 1.85, and a value that is no
      // number becomes NaN.
      const data = readJson<VipExchangeMatch>(row.bifaData);
      // Lists count prices and indexes in hundredths.
      const plain = Object.entries(data ?? {}).map(([name, value]) => [name, Number(value) / 100]);
      // The empty object above only lets the conversion run; a missing block is still told by
      // `data` and gives undefined.
      return data && exchangeSummary(Object.fromEntries(plain) as VipExchangeMatch);
    }
    default:
      return undefined;
  }
}

/**
 * Reads a block that may be JSON text or already an object. The type T is only asserted, so
 * callers must cope with fields that are missing.
 */
export function readJson<T>(block: string | object | undefined): T | undefined {
  try {
    // An object is handed back as it is, not copied, so changes to the result would show in the
    // source.
    if (typeof block === 'object') return block as T;
    // Empty text is not parsed at all, and the JSON text "null" becomes undefined, so callers have
    // one kind of nothing to test for.
    return block ? ((JSON.parse(block) as T | null) ?? undefined) : undefined;
  } catch {
    // Broken text such as "{" ends here, so one bad block costs its own summary and not the whole
    // list.
    return undefined;
  }
}
