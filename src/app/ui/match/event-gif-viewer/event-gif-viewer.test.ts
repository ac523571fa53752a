/*
 * Runs the highlight viewer against mocked services and checks that stepping stays inside the list
 * and that a share is reported only when an id came back. `open` builds the component and returns
 * the mocks with it, so each test reads the calls of its own set.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { DownloadService } from '@app/core/pictures/download-service';
import { ShareService } from '@app/core/sharing/share-service';

import { EventGifViewerComponent } from './event-gif-viewer';

const list = Array.from({ length: 5 }, (_, n) => ({ eventId: n, eventType: 1, eventTime: n * 10, title: `进球${n}`, gif: `${n}.gif` }));
const match = { leagueMatchId: 7, leagueName: '英超', homeTeamName: '甲队', awayTeamName: '乙队' };

async function open(gifs: typeof list, index: number, shared: object = {}) {
  // The two declared parameters type `mock.lastCall`, from which the sharing test reads the inputs
  // at place 1.
  const createModal = vi.fn((_component: unknown, _inputs: unknown) => Promise.resolve(shared));
  const updateShareStatistics = vi.fn(() => Promise.resolve());
  Element.prototype.scrollTo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: { createModal } },
      { provide: ShareService, useValue: { updateShareStatistics } },
      { provide: DownloadService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(EventGifViewerComponent);
  for (const [name, value] of Object.entries({ list: gifs, index, match })) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { viewer: fixture.componentInstance, createModal, updateShareStatistics };
}

// From 2 of 5 the steps give 3, 4 and again 4; from 1 they give 0 and again 0. With one highlight
// the step is ignored.
it.each([
  [5, 2, [1, 1, 1], 4],
  [5, 1, [-1, -1], 0],
  [1, 0, [1], 0],
])('steps through %i highlights from %i and stops at the ends', async (length, index, steps, end) => {
  const { viewer } = await open(list.slice(0, length), index);
  for (const step of steps) viewer.changeIndex(step);
  expect(viewer.index()).toBe(end);
});

it('shares a link to the highlight, and tells the server when it was shared', async () => {
  const { viewer, createModal, updateShareStatistics } = await open(list, 3, { shareUrl: 'url', shareInfos: { id: 9 } });
  await viewer.showShareDialog();
  const content = { targetTitle: '英超:甲队VS乙队', desc: '进球3', pageExtendParam: ';tab=6;gif=3', needCopy: false };
  expect(createModal.mock.lastCall?.[1]).toMatchObject({ content });
  expect(updateShareStatistics).toHaveBeenCalledExactlyOnceWith(9, 5, 'url');
  // This answer has no `shareInfos`, so the count must stay at the one call made before.
  createModal.mockResolvedValue({});
  await viewer.showShareDialog();
  expect(updateShareStatistics).toHaveBeenCalledTimes(1);
});
