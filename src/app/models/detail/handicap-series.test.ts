/*
 * Checks which changes of a handicap become points of a line, and how far odds have moved between
 * the first and last change.
 */
import { handicapSeries, oddsChange } from './handicap-series';

const changes = (...handicaps: string[]) =>
  handicaps.map((handicap, i) => ({ handicap, matchTime: String(i), homeWinOdds: 2 - i * 0.25, awayWinOdds: 1 }));

it.each([
  [
    ['0.5', '0.5', '0.5/1', '0.5'],
    [0.5, 0.75, 0.5],
  ],
  [
    ['1.0', '1'],
    [1, 1],
  ],
  [
    ['-0.5/1', '-0.5/1'],
    [0.75, 0.75],
  ],
  [
    ['0.5', '封', '1'],
    [0.5, 1],
  ],
  [[], []],
])('draws %o', (texts, values) => expect(handicapSeries(changes(...texts)).map(({ value }) => value)).toEqual(values));

it('compares the ends of the side in danger', () => {
  // The home odds fall from 2 to 1.75, and -0.25 / 2 is -12.5%. A lone change is both start and
  // end, so it differs by 0.
  expect(oddsChange(changes('0', '0'), true)).toMatchObject({ values: [2, 1.75], percent: -12.5 });
  expect(oddsChange(changes('0'), false)?.percent).toBe(0);
  expect(oddsChange([], true)).toBeUndefined();
});
