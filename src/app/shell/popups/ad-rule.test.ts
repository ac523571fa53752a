/*
 * Checks `planAd` against a fixed present, so the outcome never depends on the day of the run.
 * Each row gives a rule, when the ad was last shown, and the plan expected.
 */
import { planAd } from './ad-rule';

/**
 * Dates written with slashes are read as local time, as in `planAd` itself, so the rows hold in
 * any time zone.
 */
const at = (text: string): number => new Date(text).getTime();
const NOW = '2026/03/09 10:03';
const EARLIER = '2026/03/09 08:00';
/**
 * Only ten hours before `NOW`, yet another calendar day, which is what counts for a daily ad.
 */
const YESTERDAY = '2026/03/08 23:59';

describe('the moment of an ad', () => {
  it.each([
    ['once, never shown', { triggerType: 1 }, undefined, 'now'],
    ['once, shown before', { triggerType: 1 }, YESTERDAY, 'never'],
    ['daily, shown yesterday', { triggerType: '2' }, YESTERDAY, 'now'],
    ['daily, shown today', { triggerType: 2 }, EARLIER, 'never'],
    ['daily, due three minutes ago', { triggerType: 2, triggerDate: '10:00' }, undefined, 'now'],
    ['daily, due six minutes ago', { triggerType: 2, triggerDate: '9:57' }, undefined, '2026/03/10 09:57'],
    ['daily, due tonight', { triggerType: 2, triggerDate: '20:30' }, YESTERDAY, '2026/03/09 20:30'],
    ['daily, due tonight but shown today', { triggerType: 2, triggerDate: '20:30' }, EARLIER, '2026/03/10 20:30'],
    ['dated, to come', { triggerType: 3, triggerDate: '2026-03-11 12:00:00' }, undefined, '2026/03/11 12:00'],
    ['dated, due just now', { triggerType: 3, triggerDate: '2026-03-09 10:00' }, undefined, 'now'],
    ['dated, long past', { triggerType: 3, triggerDate: '2026-03-09 09:50' }, undefined, 'never'],
    ['dated, shown before', { triggerType: 3, triggerDate: '2026-03-11 12:00' }, YESTERDAY, 'never'],
    ['dated without a date', { triggerType: 3 }, undefined, 'now'],
    ['unreadable time', { triggerType: 2, triggerDate: 'noon' }, undefined, 'never'],
    ['unknown kind', { triggerType: 9 }, undefined, 'never'],
    ['no rule', undefined, undefined, 'never'],
  ])('%s', (_, rule, shownAt, expected) => {
    const plan = planAd(rule, shownAt === undefined ? undefined : at(shownAt), at(NOW));
    // An expected text with a slash is a moment to wait for; `now` and `never` are compared as
    // they are.
    expect(plan).toEqual(expected.includes('/') ? { at: at(expected) } : expected);
  });
});
