/*
 * Checks how raw rows of a list become figures, which index gets the mark and how shares are
 * split.
 */
import { sharesOf } from '../../catalog/summaries';
import { kellyCards, summaryOfRow } from './figure-cards';

/**
 * Reduces a summary to its texts, one array per row, so that expectations read like the table.
 */
const valuesOf = (type: number, row: object): string[][] | undefined =>
  summaryOfRow(type, row)?.rows.map(({ groups }) => groups.flat().map(({ text }) => text));

it('reads a row of the exchange in its own scale', () => {
  // Hundredths: 185 becomes 1.85 and 4520 becomes 45.2%.
  const bifaData = JSON.stringify({ homeOdds: 185, drawOdds: 190, awayOdds: 200, homeIndex: 4520, drawIndex: 0, awayIndex: 3000 });
  expect(valuesOf(4, { bifaData })).toEqual([
    ['胜 1.85', '平 1.9', '负 2'],
    ['45.2%', '0%', '30%'],
  ]);
});

it('takes a block that is missing or no JSON as none', () => {
  expect(summaryOfRow(2, { kailiData: '{' })).toBeUndefined();
  expect(summaryOfRow(1, {})).toBeUndefined();
});

it('marks the index closest to the return, and none without a return', () => {
  // With a return of 0.75, the indexes 0.5 and 1 are both 0.25 away; the mark is expected on 1
  // alone.
  const figures = { initialWinKelly: 1.5, initialDrawKelly: 0.5, initialLoseKelly: 1 };
  const marked = (row: object): (boolean | undefined)[] | undefined => kellyCards(row)[0]?.rows[0]?.values.map(({ isOn }) => isOn);
  expect(marked({ ...figures, initialLostRate: 0.75 })).toEqual([false, false, true]);
  expect(marked(figures)).toEqual([false, false, false]);
});

it('gives no share where there is nothing', () => {
  expect(sharesOf(0, undefined, 0)).toEqual([0, 0, 0]);
  expect(sharesOf(1, 2, 1)).toEqual([25, 50, 25]);
});
