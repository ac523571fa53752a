/*
 * Checks for each kind of article what stands in place of its text and which bar leads to it, side
 * by side, since the two follow different rules.
 */
import type { JieduInfo } from '../jiedu-info';
import { barOf, gateOf } from './reading-state';

// The gate can outlast the bar: for followers with raceStatus 1 the gate stays "followers" while
// the bar is gone. A paid article with status 8 is neither over nor below 2, so it has no gate.
it.each<[string, Partial<JieduInfo>, isLogin: boolean, gate: string | undefined, bar: string | undefined]>([
  ['bought', { looked: true, price: 18 }, true, undefined, undefined],
  ['on sale', { price: 18 }, false, 'paid', 'price'],
  ['no longer on sale', { price: 18, raceStatus: 1 }, true, 'paid', undefined],
  ['over and not bought', { price: 18, raceStatus: 2 }, true, 'over', undefined],
  ['put off', { price: 18, raceStatus: 8 }, true, undefined, undefined],
  ['free once logged in', { freeType: 2 }, false, 'login', 'login'],
  ['free once logged in, and over', { freeType: 2, raceStatus: 2 }, false, 'login', 'login'],
  ['for followers, while the match is played', { freeType: 3, raceStatus: 1 }, true, 'followers', undefined],
  ['for followers, and over', { freeType: 3, raceStatus: 2 }, true, 'followers', undefined],
  ['for followers', { freeType: 3 }, true, 'followers', 'followers'],
  ['for a follower', { freeType: 3, canFreeRead: true }, true, undefined, undefined],
  ['for buyers', { freeType: 4 }, false, 'buyers', 'buyers'],
])('shows what opens an article that is %s', (_, fields, isLogin, gate, bar) => {
  // The row's fields come last and so override these defaults.
  const jiedu = { id: 1, price: 0, raceStatus: 0, ...fields };
  expect([gateOf(jiedu), barOf(jiedu, isLogin)]).toEqual([gate, bar]);
});
