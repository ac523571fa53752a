/*
 * Checks which index is picked as closest to the return, how ties fall at each moment, and how the
 * lowest variances are marked.
 */
import { closestKelly, smallest } from './kelly-picks';

/**
 * Both moments get equal figures, so differing results come from the tie rule alone. The return is
 * 1: 1.25 and 0.75 both lie 0.25 away.
 */
const row = (win: number, draw: number, lose: number) => ({
  oddsProvider: '',
  initialWinKelly: win,
  initialDrawKelly: draw,
  initialLoseKelly: lose,
  initialLostRate: 1,
  immediateWinKelly: win,
  immediateDrawKelly: draw,
  immediateLoseKelly: lose,
  immediateLostRate: 1,
});

it.each([
  ['a tie of draw and lose', row(2, 1.25, 0.75), 0.75, 1.25],
  ['a tie with win', row(1.25, 0.75, 2), 1.25, 1.25],
  ['draw alone', row(2, 1.1, 3), 1.1, 1.1],
  ['lose below a tie', row(1.5, 0.5, 0.9), 0.9, 0.9],
])('picks by %s', (_, kelly, initial, immediate) => {
  expect([closestKelly(kelly, 'initial'), closestKelly(kelly, 'immediate')]).toEqual([initial, immediate]);
});

it('picks nothing without a return to measure against', () => {
  expect(closestKelly({ ...row(1, 1, 1), initialLostRate: undefined }, 'initial')).toBeUndefined();
});

it('marks all variances that share the lowest value', () => expect(smallest([3, undefined, 0])).toEqual([false, true, true]));
