/*
 * Checks that numbers and texts alike become amounts, shares and a lead, with 0 for missing or
 * unreadable input and for shares of a zero sum.
 */
import { StatCompareItem } from './stat-compare-item';

describe('StatCompareItem', () => {
  it.each([
    [3, 1, [3, 1, 0.75, 0.25, 2]],
    ['2', '6', [2, 6, 0.25, 0.75, -4]],
    [3, undefined, [3, 0, 1, 0, 3]],
    [0, 0, [0, 0, 0, 0, 0]],
    ['', '-', [0, 0, 0, 0, 0]],
  ])('compares %j with %j', (home, away, expected) => {
    const item = new StatCompareItem(home, away, '助攻');
    expect([item.home, item.away, item.homeRate, item.awayRate, item.bigFlag]).toEqual(expected);
  });
});
