/*
 * Checks shared ranks, skipped ranks and the dropping of zeros, with numbers and numeric strings
 * alike.
 */
import { rankPlayers } from './ranks';

it.each([
  [
    [10, 10, 8, 7, 7, 7, 5],
    [1, 1, 3, 4, 4, 4, 7],
  ],
  [
    ['9', '8', '8', 0, '2'],
    [1, 2, 2, 4],
  ],
  [[0, 0], []],
])('ranks %j as %j', (values, ranks) => {
  expect(rankPlayers(values.map(number => ({ number }))).map(({ no }) => no)).toEqual(ranks);
});
