/*
 * Turns the odds of a match into the figures behind a prediction, one set for each model type.
 * Control enters at figuresOf, which reads the opening and live prices, gives an empty object when
 * either is absent, and otherwise picks the branch or helper for the type. Prices run win, draw,
 * lose throughout, and the helpers rely on that index when they turn them into chances, counts and
 * named fields. Random figures come from a new generator whose seed text holds the match id, so
 * nothing is kept between calls.
 */
import type { PredictionData } from '../../src/app/models/catalog/prediction-data.ts';
import type { SameOddsSample } from '../../src/app/models/catalog/detail-records.ts';
import type { PastOdds } from './past-odds.ts';
import { ballLine, bookmakersOf, chanceOf, oddsOf } from './odds.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';

/**
 * Chances, amounts and counts use this shape too, so an index means the same outcome in each of
 * them.
 */
export type Prices = [win: number, draw: number, lose: number];

const round = (value: number, digits = 2): number => Number(value.toFixed(digits));
/**
 * An empty list gives NaN; figuresOf returns before it averages anything if there are no prices.
 */
const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
export const three = (of: (outcome: 0 | 1 | 2) => number): Prices => [of(0), of(1), of(2)];

/** What all companies offered at first, or offer now; the average of all stands first. */
export function pricesOf(match: Match, now: number, when: 'opening' | 'live'): Prices[] {
  // A company without odds adds an empty list, which flatMap drops, so a later place in the result
  // does not tell which company it is.
  return bookmakersOf(match).flatMap(company => {
    const odds = oddsOf(match, company, now);
    return odds ? [odds[when].europe as Prices] : [];
  });
}

export const pricesOfAverage = (match: Match, now: number, when: 'opening' | 'live'): Prices | undefined =>
  oddsOf(match, 0, now)?.[when].europe as Prices | undefined;

/** The share of the stakes that goes back to the players. */
export const returnRate = (prices: Prices): number => 1 / prices.reduce((sum, price) => sum + 1 / price, 0);

/**
 * Multiplying by the return rate takes out the companies' margin, so the three sum to 1: prices
 * 1.8, 3.6, 3.6 return 0.9 and give 0.5, 0.25, 0.25.
 */
export const chances = (prices: Prices): Prices => three(outcome => returnRate(prices) / prices[outcome]);

/** How a company's price stands against what all think the chances are. */
export const kelly = (prices: Prices, average: Prices): Prices => three(outcome => round(prices[outcome] * chances(average)[outcome]));

/**
 * Measures how far the companies disagree: the mean squared distance from the middle price,
 * relative to that price. For 1.9 and 2.1 it is 0.0025, which weight 10,000 and power 1 turn into
 * 25, and weight 100 and power 0.5 into 5.
 */
function spread(all: Prices[], weight: number, power: number): Prices {
  return three(outcome => {
    const middle = mean(all.map(prices => prices[outcome]));
    return round(weight * Math.pow(mean(all.map(prices => ((prices[outcome] - middle) / middle) ** 2)), power));
  });
}

const countResults = (samples: SameOddsSample[]): Prices =>
  [3, 1, 0].map(result => samples.filter(sample => sample.result === result).length) as Prices;

const texts = (prices: Prices): string[] => prices.map(price => price.toFixed(2));
const percent = (share: number): string => `${(share * 100).toFixed(1)}%`;
const named = (names: string[], values: readonly unknown[]): object => Object.fromEntries(names.map((name, i) => [name, values[i]]));
const first = (suffix: string, values: readonly unknown[]): object =>
  named([`firstWin${suffix}`, `firstDraw${suffix}`, `firstLose${suffix}`], values);
/**
 * In the functions that take a parameter called now, that name is the time and hides this helper.
 */
const now = (suffix: string, values: readonly unknown[]): object => named([`win${suffix}`, `draw${suffix}`, `lose${suffix}`], values);
const sides = (suffix: string, values: Prices): object => named([`home${suffix}`, `draw${suffix}`, `away${suffix}`], values);

/** What the exchange trades on a match. */
export function exchange(match: Match, time: number): { odds: Prices; amounts: Prices; indexes: Prices } | undefined {
  const [average] = pricesOf(match, time, 'live');
  if (!average) return undefined;
  // The order of the draws matters: first the total, then three shares, then three indexes. A new
  // draw in between would change every figure after it.
  const random = new Random(`exchange ${match.matchId}`);
  const total = random.int(80, 2400) * 1000;
  // Each chance is bent by up to a quarter either way, so the shares no longer sum to 1. That is
  // why amounts and indexes divide by their sum.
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
  // The change is relative, not in percentage points: a chance that goes from 0.5 to 0.55 gives
  // 10. Without odds nothing has changed.
  return before && average ? three(outcome => round((chances(average)[outcome] / chances(before)[outcome] - 1) * 100, 1)) : [0, 0, 0];
}

/** The figures that a model worked with. */
export function figuresOf(type: number, match: Match, time: number, past: PastOdds): PredictionData {
  const [opening, live] = [pricesOf(match, time, 'opening'), pricesOf(match, time, 'live')];
  const [before, average] = [opening[0], live[0]];
  if (!before || !average) return {};
  const odds = { ...first('Odds', texts(before)), ...now('Odds', texts(average)) };
  // Weighs each company's price against the chances of the middle price, then averages the results
  // for each outcome.
  const indexes = (all: Prices[], middle: Prices): Prices =>
    three(outcome => round(mean(all.map(prices => kelly(prices, middle)[outcome]))));
  switch (type) {
    // Opening prices are compared with earlier opening prices, and live ones with closing prices,
    // so both counts compare like with like.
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
    case 8:
      return { predictionWwldJsonDo: strengths(match) };
    case 9:
      return { predictionBsfbJsonDo: scoreChances(match, time) };
    case 11:
      return { predictionLrpcJsonDo: votes(match, average) };
    case 12:
      return compass(match, time);
    case 13:
      return { predictionScydJsonDo: { ...odds, ...favouriteChange(before, average) } } as PredictionData;
    case 14:
      return { predictionZsxzJsonDo: likeCurves(match, average, past) };
    default:
      return {};
  }
}

function strengths({ matchId, home, away }: Match): NonNullable<PredictionData['predictionWwldJsonDo']> {
  const random = new Random(`radar ${matchId}`);
  // Each call draws again, so the five advantages share one base and differ by noise of up to 0.4.
  // A strength lead of 0.5 gives 0.8 before noise, and the limits cut it at 1.2.
  const value = (): number => round(Math.max(-1.2, Math.min(1.2, (home.strength - away.strength) * 1.6 + (random.next() - 0.5) * 0.8)));
  return {
    rankAdvantage: value(),
    handicapAdvantage: value(),
    rank10HomeAwayAdvantage: value(),
    clashAdvantage: value(),
    rank10Advantage: value(),
  };
}

/** People like favourites more than the odds do. */
function votes(match: Match, average: Prices): NonNullable<PredictionData['predictionLrpcJsonDo']> {
  const random = new Random(`votes ${match.matchId}`);
  const all = random.int(800, 9000);
  // A power above 1 favours the likelier outcome: chances 0.5, 0.25, 0.25 become shares of about
  // 0.55, 0.22, 0.22 before the noise, once divided by their sum.
  const likes = three(outcome => chances(average)[outcome] ** 1.3 * (0.8 + random.next() * 0.4));
  const sum = likes[0] + likes[1] + likes[2];
  const row = (outcome: 0 | 1 | 2) => {
    const [share, chance] = [likes[outcome] / sum, chances(average)[outcome]];
    const error = (share - chance) * 100;
    return [String(Math.round(all * share)), percent(share), percent(chance), `${error.toFixed(1)}%`] as const;
  };
  const [[hsupport, hsupportRate, hprobability, herror], [dsupport, dsupportRate, dprobability, derror]] = [row(0), row(1)];
  const [asupport, asupportRate, aprobability, aerror] = row(2);
  const [winOdds = '', drawOdds = '', awayOdds = ''] = texts(average);
  return {
    ...{ hsupport, hsupportRate, hprobability, herror, dsupport, dsupportRate, dprobability, derror },
    ...{ asupport, asupportRate, aprobability, aerror, winOdds, drawOdds, awayOdds },
  };
}

function compass(match: Match, time: number): PredictionData {
  const live = oddsOf(match, 0, time)?.live;
  if (!live) return {};
  const [home, line, away] = live.handicap;
  // Rounded before use, so the shown deviation is the very number that is added to the home price
  // and taken from the away price. It stays within 0.15 either way.
  const shift = round((new Random(`compass ${match.matchId}`).next() - 0.5) * 0.3);
  return {
    predictionLpdwJsonDo: {
      lpHomeWinOdds: (home + shift).toFixed(2),
      lpHandicap: ballLine(line),
      lpAwayWinOdds: (away - shift).toFixed(2),
      homeWinOdds: home.toFixed(2),
      handicap: ballLine(line),
      awayWinOdds: away.toFixed(2),
      deviationValue: shift.toFixed(2),
    },
  };
}

function favouriteChange(before: Prices, average: Prices): object {
  // The favourite is the lowest opening price, the earlier outcome on a tie. It stays the same
  // outcome for the live chance even if another has become the favourite since, or the two could
  // not be compared.
  const outcome = before.indexOf(Math.min(...before)) as 0 | 1 | 2;
  const [firstProbability, probability] = [round(chances(before)[outcome], 4), round(chances(average)[outcome], 4)];
  return { homeAway: [3, 1, 0][outcome], firstProbability, probability, changes: round(probability / firstProbability - 1, 4) };
}

function likeCurves(match: Match, average: Prices, past: PastOdds): NonNullable<PredictionData['predictionZsxzJsonDo']> {
  const matchList = past
    .like(match, 'closing', average)
    .slice(0, 30)
    .map(({ matchTime, ...sample }) => ({ ...sample, matchDate: matchTime }));
  const home = average[0] < average[2];
  // Counts wins of the favoured side, so a draw counts against it. With 18 of 30 samples the ratio
  // below is 0.6, to be held against probability; no samples give 0 rather than NaN.
  const winNum = matchList.filter(({ result }) => result === (home ? 3 : 0)).length;
  const [winOdds = '', , loseOdds = ''] = texts(average);
  const probability = round(chances(average)[home ? 0 : 2], 4);
  return {
    oddsId: match.matchId * 10_000 + 1,
    winOdds,
    loseOdds,
    probability,
    winNum,
    ratio: round(winNum / (matchList.length || 1), 4),
    matchList,
  };
}

/** The chance of each score when both teams score as often as the odds let expect. */
function scoreChances(match: Match, time: number): NonNullable<PredictionData['predictionBsfbJsonDo']> {
  const odds = oddsOf(match, 0, time)?.live;
  const [line, total] = [odds?.handicap[1] ?? 0, odds?.total[1] ?? 2.5];
  // The handicap line serves as the expected lead of the home team, moved by up to 0.4 goals
  // either way.
  const lean = line + (new Random(`poisson ${match.matchId}`).next() - 0.5) * 0.8;
  // Splits the total so that the two add up to it and differ by the lean: total 2.5 and lean 0.5
  // give 1.5 and 1. The floor of 0.3 keeps a weak side from expecting no goals or fewer.
  const [home, away] = [Math.max(0.3, (total + lean) / 2), Math.max(0.3, (total - lean) / 2)];
  const goals = [0, 1, 2, 3, 4];
  // Multiplying treats the goals of the two teams as independent. Scores with five or more goals
  // for a team are left out, so the 25 chances do not quite sum to 1.
  const scores = goals.flatMap(own => goals.map(other => [`score${own}${other}`, round(chanceOf(own, home) * chanceOf(other, away), 4)]));
  return { handicapLilun: ballLine(Math.round(lean * 4) / 4), ...(Object.fromEntries(scores) as object) } as NonNullable<
    PredictionData['predictionBsfbJsonDo']
  >;
}
