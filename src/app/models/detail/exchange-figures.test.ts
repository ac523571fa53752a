/*
 * Checks shares, commas and axis labels, among them that the last of three equal shares takes the
 * remainder and that no amounts give no shares.
 */
import { addCommas, axisAmount, wholeShares } from './exchange-figures';

it.each([
  [
    [300, 300, 400],
    [30, 30, 40],
  ],
  [
    [1, 1, 1],
    [33.33, 33.33, 33.34],
  ],
  [
    [0, 0, 0],
    [0, 0, 0],
  ],
] as const)('shares %o out', (amounts, shares) => expect(wholeShares(amounts)).toEqual(shares));

it.each([
  [999, '999'],
  [1000, '1,000'],
  [1234567, '1,234,567'],
  [1234.5, '1,234.5'],
])('writes %d with commas', (value, text) => expect(addCommas(value)).toBe(text));

it('counts in ten thousands from there on', () => expect([0, 9999, 10_000].map(axisAmount)).toEqual(['0', '9999', '1.0万']));
