/*
 * Reads the amounts of the exchange into triples of home, draw and away, and does the sums and
 * number formats for them. Missing amounts become 0, so the sums never meet undefined.
 */
import type { ExchangeMatch, ExchangeTrades } from '../catalog/detail-records';

type Shares = [home: number, draw: number, away: number];

/** Shares in percent with two decimals that add up to 100. */
export function wholeShares([home, draw, away]: readonly [number, number, number]): Shares {
  const all = home + draw + away;
  // Without amounts the division below would give NaN.
  if (!all) return [0, 0, 0];
  const share = (value: number): number => Number(((100 * value) / all).toFixed(2));
  // The last share is what the others leave, 100 - 33.33 - 33.33 = 33.34, and toFixed removes the
  // float noise of the subtraction.
  return [share(home), share(draw), Number((100 - share(home) - share(draw)).toFixed(2))];
}

export const addCommas = (value: number): string => {
  const [whole = '', ...rest] = String(value).split('.');
  // Commas go only before groups of three digits that reach the end of the whole part, so decimals
  // stay untouched.
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...rest].join('.');
};

/** On the axis: 25000 is "2.5万". */
export const axisAmount = (value: number): string => (value >= 10_000 ? `${(value / 10_000).toFixed(1)}万` : String(value));

export const amountsOf = (match: ExchangeMatch | undefined): Shares => [
  match?.homeAmount ?? 0,
  match?.drawAmount ?? 0,
  match?.awayAmount ?? 0,
];
export const bigTradesOf = (match: ExchangeMatch | undefined): Shares => [
  match?.homeBigTrade ?? 0,
  match?.drawBigTrade ?? 0,
  match?.awayBigTrade ?? 0,
];
export const boughtOf = (trades: ExchangeTrades | undefined): Shares => [
  trades?.winBigBuy ?? 0,
  trades?.drawBigBuy ?? 0,
  trades?.loseBigBuy ?? 0,
];
export const soldOf = (trades: ExchangeTrades | undefined): Shares => [
  trades?.winBigSell ?? 0,
  trades?.drawBigSell ?? 0,
  trades?.loseBigSell ?? 0,
];
export const sumOf = (values: Shares): number => values[0] + values[1] + values[2];
