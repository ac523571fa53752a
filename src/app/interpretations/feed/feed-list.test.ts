/*
 * Drives a FeedList through pages from a mocked loader and checks which pages it asks for and
 * which ids it keeps.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import type { Id } from '@app/core/sports/sport';

import { FeedList } from './feed-list';

const msg = vi.fn(() => Promise.resolve());
const feedOf = (load: (page: number) => Promise<readonly Id[]>): FeedList => {
  TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: { msg } }] });
  return TestBed.runInInjectionContext(() => new FeedList(load));
};

it('asks for a failed page again, and for nothing after an empty one', async () => {
  // Functions, so that the rejection arises only when its page is asked for.
  const answers = [() => [1, 2], () => Promise.reject({ errorMsg: '网络异常' }), () => [3], () => []];
  const load = vi.fn(async () => answers.shift()?.() ?? []);
  const feed = feedOf(load);
  // Page 2 fails and is asked for again, page 3 is empty, and the last two turns load nothing.
  for (let turn = 0; turn < 6; turn++) await feed.next();
  expect(load.mock.calls.flat()).toEqual([1, 2, 2, 3]);
  expect(feed.ids()).toEqual([1, 2, 3]);
  expect(msg).toHaveBeenCalledOnce();
});

it('goes on after what it was opened with, and shows no video twice', async () => {
  const load = vi.fn(() => Promise.resolve([5, 7, 8]));
  const feed = feedOf(load);
  // Opened at page 3, it goes on with 4; the loaded 7 equals the text '7' and is dropped.
  feed.startWith(['7', 9], 3);
  await feed.next();
  expect(load).toHaveBeenCalledWith(4);
  expect(feed.ids()).toEqual(['7', 9, 5, 8]);
});
