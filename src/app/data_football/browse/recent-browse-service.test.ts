/*
 * Checks how the two browsing services store their history in localStorage: order, limit,
 * duplicates, separation by sport and unreadable records.
 */
import { TestBed } from '@angular/core/testing';

import { RecentBorwseService } from './recent-browse-service';
import { SearchService } from './search-service';

beforeEach(() => localStorage.clear());

it('keeps the five leagues opened last, each once, by sport', () => {
  const recent = TestBed.inject(RecentBorwseService);
  const ids = (sport: unknown): unknown => recent.getCache(sport).matchs?.map(({ matchId }) => matchId);
  expect(ids(1)).toBeUndefined();
  recent.addCache(1, 'other', 'stays');
  // After 6 the list is 6, 5, 4, 3, 2. '4' equals 4 as text and moves to the front; 0 and '' are
  // ignored.
  for (const id of [1, 2, 3, 4, 5, 6, '4', 0, '']) recent.cacheMatch(1, id);
  expect(ids('1')).toEqual(['4', 6, 5, 3, 2]);
  // An undefined sport counts as basketball.
  recent.cacheMatch(undefined, 9);
  recent.clearHistoryMatch(1);
  expect([ids(1), ids(2)]).toEqual([[], [9]]);
  expect(recent.getCache(1)).toHaveProperty('other', 'stays');
});

it('reads damaged storage as empty', () => {
  localStorage.setItem('ftMatch', '{');
  localStorage.setItem('bkDataSeach', 'x');
  expect(TestBed.inject(RecentBorwseService).getCache(1)).toEqual({});
  expect(TestBed.inject(SearchService).getHistoryWord(2)).toEqual([]);
});
