/*
 * Checks that both ends are marked first, and inner extremes only where they differ from them.
 */
import { markedPoints } from './trend-track';

it.each([
  [
    [2, 1.8, 2.2, 2.1],
    ['初2.00', '即2.10', '1.80', '2.20'],
  ],
  [
    [1.8, 2, 2.2],
    ['初1.80', '即2.20'],
  ],
  [
    [2, 2],
    ['初2.00', '即2.00'],
  ],
])('marks %o', (values, texts) => expect(markedPoints(values).map(({ text }) => text)).toEqual(texts));
