/*
 * Checks the pure functions behind the analysis with worked numbers, without mounting a component.
 * The cases sit mostly at the edges: just below a unit of time, beyond the end of an axis, equal
 * texts from different odds, and counts that are missing or zero.
 */
import { DAY, MINUTE } from '@app/core/dates/spans';

import { comparisonBlocks } from './comparison/analysis-numbers';
import { goalColumns } from './comparison/goal-times';
import { radarValues } from './comparison/strength-radar';
import { getIntervalTime } from './future-schedule';
import { oddsRows } from './odds-summary';

// The largest unit that fits is used and rounded down, so 90 minutes are one hour. A month counts
// as 30 days, which makes 59 days one month and 60 days two.
it.each([
  [-DAY, ''],
  [59_000, ''],
  [MINUTE, '1分'],
  [90 * MINUTE, '1小时'],
  [DAY, '1天'],
  [30 * DAY - 1, '29天'],
  [59 * DAY, '1月'],
  [60 * DAY, '2月'],
])('a match %d ms later is "%s" away', (later, text) => {
  // The first match lies 400 days after zero because a time of 0 counts as missing, and so that
  // the earlier match still has a positive time.
  expect(getIntervalTime(DAY * 400, DAY * 400 + later)).toBe(text);
});

it('shows odds with their moves, and lines as they come', () => {
  // The home odds of 10_050 and 10_149 both read 1.01, yet a rise is expected: the move is told
  // from the raw numbers and not from the rounded text.
  const rows = oddsRows({
    oddsEurope: { firstHomeWin: 10_050, firstAwayWin: 30_000, homeWin: 10_149, draw: 33_350, awayWin: 29_000 },
    oddsAsia: { firstHomeWin: 9000, homeWin: 9000, awayWin: 9850 },
    oddsBigsmall: {},
  });
  // Only the direction of a move is compared, and a missing flag counts as no move.
  const view = rows.map(({ first, live }) => [
    first.map(cell => cell.text),
    live.map(cell => cell.text),
    live.map(cell => Math.sign(cell.flag ?? 0)),
  ]);
  expect(view).toEqual([
    [
      ['1.01', '', '3.00'],
      ['1.01', '3.34', '2.90'],
      [1, 0, -1],
    ],
    [
      ['0.90', '-', ''],
      ['0.90', '', '0.99'],
      [0, 0, 0],
    ],
    [
      ['', '-', ''],
      ['', '-', ''],
      [0, 0, 0],
    ],
  ]);
});

it('keeps the radar within its axes', () => {
  const ability = { homeScore: 4.2, homeControlRate: 120, homeNearPoint: 15, homeMatchNum: 10, homeBattle: 9, homeLost: 0.8, battleNum: 2 };
  expect(radarValues(ability, 'home')).toEqual([3, 1, 2.5, 6, 2.2]);
  // A team without any fields has 0 on four axes but the full 3 for defence, as it has conceded
  // nothing.
  expect(radarValues(ability, 'away')).toEqual([0, 0, 0, 0, 3]);
});

it('marks when most goals fall, and when more than the other team scores', () => {
  // The first column, goals conceded at home, is skipped. The text '0' checks that counts are
  // converted to numbers.
  const [, home, away] = goalColumns({ homeScore15: 2, homeScore30: 5, awayScore15: 1, awayScore45: '0' as unknown as number });
  expect(home).toMatchObject({ sum: 7 });
  expect(home?.cells.map(({ mark }) => mark)).toEqual(['', 'light', 'strong', '', '', '', '']);
  // The single away goal is strong although the home team has 2 in that slot, because the greatest
  // count of a column goes before the comparison.
  expect(away?.cells.map(({ mark }) => mark)).toEqual(['', 'strong', '', '', '', '', '']);
});

it('counts shots off target only where those of the away team are known', () => {
  const missed = (shoot: number, shootOn: number) =>
    comparisonBlocks({ homeStanding: { shoot: 5, shootOn: 5 }, awayStanding: { shoot, shootOn } })[1]?.rows.find(
      ({ name }) => name === '射偏',
    );
  // Six shots with 0 on target leave the row out, as 0 is taken for unknown. With 2 on target the
  // row shows 5 - 5 = 0 against 6 - 2 = 4.
  expect(missed(6, 0)).toBeUndefined();
  expect(missed(6, 2)).toMatchObject({ left: 0, right: 4 });
});
