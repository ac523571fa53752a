/*
 * Pins the range, the quarter steps and the refused spellings: "12/12.5" would be 12.25, above 12.
 */
import { handicapBalls } from './model-handicaps';

it.each([
  ['0', 0],
  ['0/0.5', 0.25],
  ['-0/0.5', -0.25],
  ['0.5/1', 0.75],
  ['-11.5/12', -11.75],
  ['12', 12],
  ['-0', undefined],
  ['1.0', undefined],
  ['12/12.5', undefined],
  ['1/2', undefined],
  ['', undefined],
])('reads %s', (text, balls) => expect(handicapBalls(text)).toBe(balls));
