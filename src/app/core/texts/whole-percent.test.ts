/*
 * Checks that halves round up despite float error: 0.285 gives 29.
 */
import { wholePercent } from './whole-percent';

it.each([
  [0.145, 15],
  [0.285, 29],
  [0.575, 58],
  [0.144, 14],
  [1, 100],
])('%d is %i percent', (share, percent) => {
  expect(wholePercent(share)).toBe(percent);
});
