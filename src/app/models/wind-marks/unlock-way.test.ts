/*
 * Checks unlockWay row by row: each gives a title, the circumstances, the mark's own `matchStatus`
 * and the expected way.
 */
import { HOST, unlockWay } from './unlock-way';

/**
 * A football match that has not begun, seen by a guest; the rows change only what their case is
 * about.
 */
const guest = { sport: 1, from: HOST.dayList as number, matchStatus: 0, isMember: false, freeIsUsed: false };
const member = { ...guest, isMember: true };

it.each([
  ['a guest on the day list', guest, 0, 'membership'],
  ['a guest beside an interpretation', { ...guest, from: HOST.interpretation }, 0, 'fullPrice'],
  ['a member', member, 0, 'free'],
  ['a member who has used the free ones', { ...member, freeIsUsed: true }, 0, 'memberPrice'],
  ['a match in play by its mark', member, 1, 'later'],
  ['a match in play by its own data', { ...member, matchStatus: 12 }, 0, 'later'],
  ['a finished football match', { ...member, matchStatus: 2 }, 2, 'free'],
  ['a basketball match in its second quarter', { ...member, sport: 2, matchStatus: 2 }, 0, 'later'],
  ['a finished basketball match', { ...member, sport: 2, matchStatus: -1 }, 2, 'free'],
  ['a match of which only the mark is known', { ...member, matchStatus: undefined }, 0, 'free'],
])('offers the right way to %s', (_, now, matchStatus, way) => {
  // The mark's status and the match's status are separate arguments, since either one alone can
  // lead to 'later'.
  expect(unlockWay({ id: 1, matchStatus }, now)).toBe(way);
});
