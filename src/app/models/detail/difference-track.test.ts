/*
 * Checks that a single moment becomes two equal ends, and that only rates with the same text are
 * moved apart, by half a point.
 */
import { withTwoEnds } from './difference-track';

it.each([
  ['5%', '5%', '5%', ['5.5%', '5%', '4.5%']],
  ['5%', '5%', '9%', ['5.5%', '5%', '9%']],
  ['5%', '1%', '5%', ['5.5%', '1%', '5%']],
  ['5%', '5.0%', '9%', ['5%', '5.0%', '9%']],
])('draws a single moment of %s, %s and %s apart', (winRate, drawRate, loseRate, expected) => {
  const moments = withTwoEnds([{ winRate, drawRate, loseRate }]);
  expect(moments.map(one => [one.winRate, one.drawRate, one.loseRate])).toEqual([expected, expected]);
});
