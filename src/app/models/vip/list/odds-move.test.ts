/*
 * Checks that homeAway selects the outcome, that odds are divided by 10000, and that changeValue
 * 0.07 reads as 7%.
 */
import { oddsMove } from './odds-move';

const move = { firstHomeWin: 20000, homeWin: 18500, firstDraw: 32000, draw: 32000, firstAwayWin: 36000, awayWin: 41000, changeValue: 0.07 };

it.each([
  [2, '2.00 1.85 主胜降7%'],
  [1, '3.20 3.20 平降7%'],
  [0, '3.60 4.10 客胜升7%'],
])('tells how outcome %i moved', (homeAway, shown) => {
  const { first, now, text } = oddsMove({ ...move, homeAway });
  expect(`${first} ${now} ${text}`).toBe(shown);
});
