/*
 * Checks the pick of the lowest odds, with ties going to the earlier place.
 */
import { favourite } from './figure-tables';

it.each([
  [['2.00', '3.10', '3.40'], 0],
  [['3.00', '2.90', '2.90'], 1],
  [['3.00', '3.00', '3.00'], 0],
  [['9.50', '10.20', '2.10'], 2],
] as const)('finds the favourite of %o', (odds, place) => expect(favourite(odds)).toBe(place));
