/*
 * Pins down that shares are cut and averages rounded, also where nothing was played.
 */
import { average, percent } from './team-match-rate';

// 29 of 50 checks that the count is multiplied first: 29 / 50 * 100 is 57.99999999999999 and would
// be cut to 57.
it.each([
  [29, 50, '58%'],
  [2, 3, '66%'],
  [0, 0, '0%'],
])('cuts %i of %i to %s', (count, of, text) => {
  expect(percent(count, of)).toBe(text);
});

// 23 in 20 is 1.15, which toFixed(1) alone would turn into 1.1.
it.each([
  [23, 20, '1.2'],
  [25, 20, '1.3'],
  [0, 0, '0.0'],
])('rounds %i goals in %i matches to %s', (count, of, text) => {
  expect(average(count, of)).toBe(text);
});
