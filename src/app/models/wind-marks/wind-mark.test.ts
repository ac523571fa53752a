/*
 * Tests the wind mark cards together with their child components, with the services around them
 * replaced by stubs. `open` renders the cards for a list of matches that share one mark. Fake
 * intervals drive the polling of scores and marks, and the remaining tests publish events or set
 * inputs and count what the component emits or asks.
 */
import { TestBed } from '@angular/core/testing';

import { Events } from '@app/core/events/events';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';

import { SpecialService } from '../catalog/special-service';
import { HOST } from './unlock-way';
import type { WindMarkData, WindMarkInfo, WindMarkMatch } from './wind-mark-info';
import { WindMarkComponent } from './wind-mark';
import { WindMarkService } from './wind-mark-service';

/**
 * Stands in for both the football and the basketball query, so a test sees the requested ids
 * whichever sport it opens.
 */
const scores = vi.fn();

/**
 * Every match gets the same mark, unlocked unless `mark` says otherwise. `freeIsUsed` is fixed at
 * true, so no card here offers a free unlock.
 */
async function open(matches: Partial<WindMarkMatch>[], mark: Partial<WindMarkInfo>, qiuFlag = 1) {
  TestBed.configureTestingModule({
    providers: [
      { provide: BtDataService, useValue: { queryTimelyMatchInfo: scores, queryTimelyBkMatchInfo: scores } },
      { provide: SpecialService, useValue: { queryModelVipPrice: () => Promise.resolve({ price: 8 }) } },
      { provide: WindMarkService, useValue: { getWindMarkUnlockInfo: vi.fn(), freeIsUsed: () => true } },
      { provide: NavService, useValue: { onThisPage: () => () => true } },
      { provide: AlertService, useValue: {} },
      { provide: StatisticsService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(WindMarkComponent);
  // The first match has the ids 0 and 100, the second 1 and 101, unless the test gives its own.
  // The two kinds differ on purpose: marks are found by `qtMatchId`, scores by `matchId`.
  const matchList = matches.map((match, i) => ({ qtMatchId: i, matchId: i + 100, ...match }));
  const windMark = Object.fromEntries(matchList.map(({ qtMatchId }) => [qtMatchId, { id: 1, unlock: 1, ...mark }]));
  // `shown` is true from the start, so the polling of scores is on in each test until it is
  // switched off.
  for (const [name, value] of Object.entries({ matchList, windMark, qiuFlag, from: HOST.dayList, shown: true }))
    fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, text: () => (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ') };
}

// The expected "0 客胜" has no percent sign because a zero rate is shown bare.
it.each<[string, WindMarkData, string[], string[]]>([
  ['the plain trend', { useRq: 1, winPeople: 3, handicap: -1 }, ['主胜3人', '-1客胜0人', '60% 主胜', '0 客胜'], ['让主胜']],
  ['the trend with the handicap', { useRq: 2 }, ['60% 让主胜', '40% 让平'], []],
  ['no trend', { useRq: 0 }, ['数据根据专家推荐结果实时更新'], ['变化轨迹', '60%']],
])('shows how football experts lean, with %s', async (_, data, shown, hidden) => {
  const { text } = await open([{}], { winRate: 60, drawRate: 40, loseRate: 0, data });
  // Takes out the blank that the markup leaves before a number of people, so that "主胜 3人" is found
  // as "主胜3人".
  const page = text().replace(/ (?=\d+人)/g, '');
  for (const part of shown) expect(page).toContain(part);
  for (const part of hidden) expect(page).not.toContain(part);
});

it('shows basketball shares of all experts, the away side first', async () => {
  const { text } = await open([{}], { tjExpertCount: 7, data: { rqWinPeople: 3, rqLosePeople: 4, handicap: 2.5 } }, 2);
  // 4 of 7 experts make 57% for the away side and 3 of 7 make 43% for the home side. The pattern
  // also fixes their order.
  expect(text()).toMatch(/57% 客胜.*43% 主胜.*主\+2\.5/);
});

it('asks only for the scores of basketball matches that are not over, and shows them', async () => {
  // Only the intervals are faked; promises and Angular's own scheduling run on, which `whenStable`
  // relies on.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  // The basketball score of the whole match is read from index 5; the blanks before it only fill
  // the places.
  const score = ['', '', '', '', '', '50:48'];
  scores.mockResolvedValue({ code: '1', matchIdLiveMap: { 101: { status: -1, score } } });
  const { fixture, text } = await open([{ status: -1 }, { status: 2 }, { status: 0 }], {}, 2);
  await vi.advanceTimersByTimeAsync(15_000);
  await fixture.whenStable();
  // Match 100 is over from the start and is left out. The answer then ends 101, so the next round
  // asks for 102 alone.
  expect(scores.mock.lastCall).toEqual([[101, 102]]);
  expect(text()).toContain('50 - 48');
  await vi.advanceTimersByTimeAsync(15_000);
  expect(scores.mock.lastCall).toEqual([[102]]);
  fixture.destroy();
  // A third interval passes after the component is destroyed, and the count must stay at two.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(scores).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

it('has its marks read again when one was unlocked on a page above', async () => {
  const { fixture } = await open([{}], { unlock: 0 });
  const refreshed = vi.fn();
  fixture.componentInstance.refreshWindmark.subscribe(refreshed);
  TestBed.inject(Events).publish('windmarkUnlock');
  // While shown, the component leaves the event alone; the same event counts once `shown` is
  // false.
  expect(refreshed).not.toHaveBeenCalled();
  fixture.componentRef.setInput('shown', false);
  TestBed.inject(Events).publish('windmarkUnlock');
  expect(refreshed).toHaveBeenCalledOnce();
});

it('has a mark read again that still calls its match in play, until it can be unlocked', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  scores.mockResolvedValue({ code: 1, matchIdLiveMap: { 100: { status: 2 } } });
  const { fixture } = await open([{ status: 12 }], { unlock: 0, matchStatus: 1 });
  const refreshed = vi.fn();
  fixture.componentInstance.refreshWindmark.subscribe(refreshed);
  await vi.advanceTimersByTimeAsync(15_000);
  await fixture.whenStable();
  expect(refreshed).toHaveBeenCalledOnce();
  // The mark now knows that the match is over, which ends the polling: the 60 seconds that follow
  // would have room for four more rounds.
  fixture.componentRef.setInput('windMark', { 0: { id: 1, unlock: 0, matchStatus: 2 } });
  await fixture.whenStable();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(refreshed).toHaveBeenCalledOnce();
});

it("asks what is still free each time its marks are read: yesterday's free one may not close those of today", async () => {
  const { fixture } = await open([{}], { unlock: 0 });
  const ask = TestBed.inject(WindMarkService).getWindMarkUnlockInfo;
  expect(ask).toHaveBeenCalledOnce();
  // A new object with the same content still counts as marks read again.
  fixture.componentRef.setInput('windMark', { 0: { id: 1, unlock: 0 } });
  await fixture.whenStable();
  expect(ask).toHaveBeenCalledTimes(2);
});
