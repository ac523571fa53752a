/*
 * Runs status codes of both sports through the tests of `MatchStatus`, and football codes through
 * `convertMatchStatus` to the value and short text of a row.
 */
import { convertMatchStatus, MatchStatus } from './match-status';
import { BASKETBALL, FOOTBALL } from './sport';

describe('MatchStatus', () => {
  it.each([
    [9, FOOTBALL, ['matching']],
    [14, undefined, ['matching', 'matchMidfield']],
    [3, FOOTBALL, ['matchCancel']],
    [6, FOOTBALL, ['matchCancel']],
    ['0', FOOTBALL, ['beforeMatch']],
    ['2', 4, ['matchComplete']],
    ['12', FOOTBALL, []],
    ['3', BASKETBALL, ['matching']],
    [50, '2', ['matching', 'matchMidfield']],
    [-1, BASKETBALL, ['matchComplete']],
    ['-2', BASKETBALL, ['matchCancel']],
    [undefined, FOOTBALL, []],
    ['', BASKETBALL, []],
  ])('status %j of game type %j is %j', (status, gameType, expected) => {
    // All tests run on each code, so a case also proves which ones stay false: 14 is both in play
    // and half time, while '12' as text matches none. Names come in the order of declaration.
    const tests = Object.entries(MatchStatus).filter(([, test]) => test(status, gameType));
    expect(tests.map(([name]) => name)).toEqual(expected);
  });
});

it.each([
  [3, 1, '中断'],
  [14, 1, '中场'],
  [2, 2, '完场'],
  [8, 0, '推迟'],
  [6, 0, '未开'],
  ['2', 0, '未开'],
  [undefined, 0, '未开'],
])('a row with status %j has value %i and shows %s', (status, value, shortDesc) => {
  // Code 6 has no short entry and '2' is no number, so both fall back to not started.
  expect(convertMatchStatus(status)).toMatchObject({ value, shortDesc });
});
