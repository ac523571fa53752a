/*
 * Checks the season test against three seasons listed newest first, with the middle one as current
 * by default.
 */
import { isCurrentSeason } from './season-state';

const league = (endTime?: string, currMatchSeason = '2025-2026') => ({
  currMatchSeason,
  seasonList: ['2026-2027', '2025-2026', '2024-2025'].map(name => ({ id: name, name, endTime })),
});
/**
 * Month 0 is January, so this is local midnight, exactly the end in the fourth case: an end equal
 * to now counts as over.
 */
const now = new Date(2027, 0, 1).getTime();

it.each([
  ['the current one', league('2027-06-20'), '2025-2026', true],
  ['a newer one', league('2027-06-20'), '2026-2027', true],
  ['an older one', league('2027-06-20'), '2024-2025', false],
  ['any, once the newest is over', league('2027-01-01'), '2026-2027', false],
  ['one without an end', league(), '2026-2027', false],
])('knows %s', (_, info, season, isCurrent) => {
  expect(isCurrentSeason(info, season, now)).toBe(isCurrent);
});
