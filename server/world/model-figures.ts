import type { PredictionData } from '../../src/app/models/catalog/prediction-data.ts';
import type { SameOddsSample } from '../../src/app/models/catalog/detail-records.ts';
import type { PastOdds } from './past-odds.ts';
import { bookmakersOf, oddsOf } from './odds.ts';
import { Random } from './random.ts';
import type { Match } from './schedule.ts';

export type Prices = [win: number, draw: number, lose: number];

const round = (value: number, digits = 2): number => Number(value.toFixed(digits));
const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
export const three = (of: (outcome: 0 | 1 | 2) => number): Prices => [of(0), of(1), of(2)];

/** What all companies offered at first, or offer now; the average of all stands first. */
export function pricesOf(match: Match, now: number, when: 'opening' | 'live'): Prices[] {
  return bookmakersOf(match).flatMap(company => {
    const odds = oddsOf(match, company, now);
    return odds ? [odds[when].europe as Prices] : [];
  });
}

export const pricesOfAverage = (match: Match, now: number, when: 'opening' | 'live'): Prices | undefined =>
  oddsOf(match, 0, now)?.[when].europe as Prices | undefined;

/** The share of the stakes that goes back to the players. */
export const returnRate = (prices: Prices): number => 1 / prices.reduce((sum, price) => sum + 1 / price, 0);

export const chances = (prices: Prices): Prices => three(outcome => returnRate(prices) / prices[outcome]);

/** How a company's price stands against what all think the chances are. */
export const kelly = (prices: Prices, average: Prices): Prices => three(outcome => round(prices[outcome] * chances(average)[outcome]));

function spread(all: Prices[], weight: number, power: number): Prices {
  return three(outcome => {
    const middle = mean(all.map(prices => prices[outcome]));
    return round(weight * Math.pow(mean(all.map(prices => ((prices[outcome] - middle) / middle) ** 2)), power));
  });
}

const countResults = (samples: SameOddsSample[]): Prices =>
  [3, 1, 0].map(result => samples.filter(sample => sample.result === result).length) as Prices;

const texts = (prices: Prices): string[] => prices.map(price => price.toFixed(2));
const named = (names: string[], values: readonly unknown[]): object => Object.fromEntries(names.map((name, i) => [name, values[i]]));
const first = (suffix: string, values: readonly unknown[]): object =>
  named([`firstWin${suffix}`, `firstDraw${suffix}`, `firstLose${suffix}`], values);
const now = (suffix: string, values: readonly unknown[]): object => named([`win${suffix}`, `draw${suffix}`, `lose${suffix}`], values);
const sides = (suffix: string, values: Prices): object => named([`home${suffix}`, `draw${suffix}`, `away${suffix}`], values);

/** What the exchange trades on a match. */
export function exchange(match: Match, time: number): { odds: Prices; amounts: Prices; indexes: Prices } | undefined {
  const [average] = pricesOf(match, time, 'live');
  if (!average) return undefined;
  const random = new Random(`exchange ${match.matchId}`);
  const total = random.int(80, 2400) * 1000;
  const shares = three(outcome => chances(average)[outcome] * (0.75 + random.next() * 0.5));
  const sum = shares[0] + shares[1] + shares[2];
  const amounts = three(outcome => Math.round((total * shares[outcome]) / sum));
  return {
    odds: three(outcome => round(average[outcome] * 1.05)),
    amounts,
    indexes: three(outcome => round((shares[outcome] / sum) * (0.9 + random.next() * 0.2) * 100, 1)),
  };
}

/** By how many percent the outcomes have become more or less likely than they were at first. */
export function differences(match: Match, time: number): Prices {
  const [before, average] = [pricesOfAverage(match, time, 'opening'), pricesOfAverage(match, time, 'live')];
  return before && average ? three(outcome => round((chances(average)[outcome] / chances(before)[outcome] - 1) * 100, 1)) : [0, 0, 0];
}

/** The figures that a model worked with. */
export function figuresOf(type: number, match: Match, time: number, past: PastOdds): PredictionData {
  const [opening, live] = [pricesOf(match, time, 'opening'), pricesOf(match, time, 'live')];
  const [before, average] = [opening[0], live[0]];
  if (!before || !average) return {};
  const odds = { ...first('Odds', texts(before)), ...now('Odds', texts(average)) };
  const indexes = (all: Prices[], middle: Prices): Prices =>
    three(outcome => round(mean(all.map(prices => kelly(prices, middle)[outcome]))));
  switch (type) {
    case 1:
      return {
        predictionSameOddsJsonDo: {
          ...odds,
          ...first('Num', countResults(past.like(match, 'opening', before))),
          ...now('Num', countResults(past.like(match, 'closing', average))),
        },
      } as PredictionData;
    case 2:
      return {
        predictionKellyJsonDo: {
          firstRate: round(returnRate(before), 4),
          rate: round(returnRate(average), 4),
          ...first('Kelly', indexes(opening, before)),
          ...now('Kelly', indexes(live, average)),
          ...first('Fc', spread(opening, 10_000, 1)),
          ...now('Fc', spread(live, 10_000, 1)),
        },
      } as PredictionData;
    case 3:
      return { predictionLsJsonDo: { ...first('Ls', spread(opening, 100, 0.5)), ...now('Ls', spread(live, 100, 0.5)) } } as PredictionData;
    case 4: {
      const trade = exchange(match, time);
      return trade
        ? ({
            predictionBfJsonDo: { ...sides('Odds', trade.odds), ...sides('Amount', trade.amounts), ...sides('Index', trade.indexes) },
          } as PredictionData)
        : {};
    }
    case 7: {
      const [herror, derror, aerror] = differences(match, time).map(value => `${value}%`);
      return { predictionCyfxJsonDo: { herror, derror, aerror } } as PredictionData;
    }
    case 10:
      return { predictionLmyjJsonDo: { ...odds, computeDate: match.kickOff - 36_000_000 } } as PredictionData;
    default:
      return {};
  }
}
