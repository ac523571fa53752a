/*
 * Drives `MatchListPageBase` through a bare subclass, with the services behind it replaced by
 * mocks and the clock faked. Each test calls `open`, which starts the page and lets its first load
 * finish, then changes what the mocks answer and moves the clock on. Loads, polls and taps all
 * depend on that clock, so nothing happens between two advances except what is already resolved.
 * The expectations look at the list's rows and choice and at the arguments that the mocks
 * received.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { formatDate } from '@app/core/dates/date-format';
import { MINUTE } from '@app/core/dates/spans';
import { wait } from '@app/core/dates/wait';
import { LoginCache, type LoginParams } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { TabsShown } from '@app/core/screens/shown-page';

import { MatchListUtilsService } from '../data/match-list-utils-service';
import type { MatchRow } from '../data/match-records';
import { MatchScoreService } from '../data/match-score-service';
import { type LiveEntry, MatchListPageBase } from './match-list-page-base';

/**
 * A negative `minutesAgo` puts the kick-off in the future: -29 at noon gives 12:29. The default of
 * 600 gives 02:00 the same day, long enough ago for a match without a status to need no live
 * scores.
 */
function row(matchId: number, status = 0, minutesAgo = 600): MatchRow {
  const kickOff = Date.now() - minutesAgo * MINUTE;
  const time = { matchDate: formatDate(kickOff, 'yyyy-MM-dd'), matchTime: formatDate(kickOff, 'HH:mm') };
  return { matchId, qtMatchId: `q${matchId}`, status, ...time, homeName: '', awayName: '' };
}

/**
 * The answer for one day as the server sends it. Its `date` is the day the server took, which the
 * page adopts as its choice when it asked for none.
 */
const day = (...matchList: MatchRow[]) => ({
  code: '1',
  matchList,
  totalPage: 1,
  date: '2027-03-06',
  dateArr: ['2027-03-05', '2027-03-06'],
});

/**
 * The least a sport has to add. Only the status is taken from a live entry, so a changed row is
 * easy to tell by that one field.
 */
@Component({ template: '' })
class ScorePage extends MatchListPageBase<MatchRow> {
  readonly raceType = 1;
  protected override withLiveScore(match: MatchRow, { status }: LiveEntry): MatchRow {
    return { ...match, status };
  }
}

/**
 * Stands for marks that change nothing. It hands back the same record, so tests may compare rows
 * by identity.
 */
const unchanged = (match: MatchRow): MatchRow => match;

/**
 * Pass `isLogin` as a function when the login has to change during the test. `isDown` fails the
 * first load only, as later ones fall back to the default answer.
 */
async function open(params: Record<string, string> = {}, isLogin: boolean | (() => boolean) = false, isDown = false) {
  const service = {
    needUpdateList: false,
    getMatchListByDate: vi.fn<(...args: unknown[]) => Promise<unknown>>(() => Promise.resolve(day(row(1), row(2)))),
    queryTimelyMatchInfo: vi.fn<(...args: unknown[]) => Promise<unknown>>(() => Promise.resolve({ code: 2 })),
    queryUserFollowMatchIds: vi.fn<() => Promise<unknown>>(() => Promise.resolve({ data: { followInfo: [{ id: 'q2' }] } })),
    getMatchListById: vi.fn<() => Promise<unknown>>(() => Promise.resolve({ code: 2 })),
    followMatch: vi.fn<(...args: unknown[]) => Promise<unknown>>(() => Promise.resolve({ isSuccess: true })),
  };
  if (isDown) service.getMatchListByDate.mockRejectedValueOnce('down');
  const utils = {
    knownMedia: () => unchanged,
    queryVideoAndCartoonInfo: () => Promise.resolve(unchanged),
    queryFollowStatusAndTjNumber: () => Promise.resolve(unchanged),
  };
  const msg = vi.fn(() => Promise.resolve());
  const goLoginPage = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchScoreService, useValue: service },
      { provide: MatchListUtilsService, useValue: utils },
      { provide: AlertService, useValue: { msg } },
      { provide: LoginCache, useValue: { isLogin: typeof isLogin === 'function' ? isLogin : () => isLogin, goLoginPage } },
    ],
  });
  // Set before the page exists, so that it starts out as a tab on screen.
  TestBed.inject(TabsShown).shown.set(true);
  const fixture = TestBed.createComponent(ScorePage);
  // The inputs have to be there before the first change detection, because `ngOnInit` builds the
  // first filter from them.
  for (const [name, value] of Object.entries(params)) fixture.componentRef.setInput(name, value);
  const page = fixture.componentInstance;
  const settle = () => settled(fixture);
  await settle();
  page.ionViewDidEnter();
  await settle();
  return { page, service, msg, goLoginPage, settle, ids: () => page.list.rows().map(({ matchId }) => matchId) };
}

/**
 * Change detection runs the hooks and effects, and advancing by 0 lets resolved promises go on.
 * Their results may wake further effects, hence the second round. The clock stands still, so
 * marks, which wait 50 ms, have not been asked for yet.
 */
async function settled(fixture: ComponentFixture<unknown>): Promise<void> {
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(0);
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(0);
}

beforeEach(() => {
  // Noon leaves room on both sides: kick-offs ten hours back or half an hour ahead stay on the
  // same day.
  vi.useFakeTimers({ now: new Date(2027, 2, 6, 12) });
  vi.spyOn(console, 'error').mockReturnValue();
});

describe('a score tab', () => {
  it('goes by the stars on screen when the followed matches are not to be had', async () => {
    const { page, service, ids, msg } = await open({}, true);
    // The third argument holds the follows that the server is to put on top.
    expect(service.getMatchListByDate.mock.lastCall?.[2]).toEqual(['q2']);
    // The stars don't wait for the counts of tips.
    expect(page.list.rows().map(({ isFollow }) => isFollow)).toEqual([false, true]);
    // From here the ids come from the rows themselves: match 2 has a star, so its `qtMatchId` 'q2'
    // is sent again.
    service.queryUserFollowMatchIds.mockRejectedValue({ errorMsg: 'down' });
    await page.reload();
    expect(service.getMatchListByDate.mock.lastCall?.[2]).toEqual(['q2']);
    expect([ids(), page.list.rows().map(({ isFollow }) => isFollow)]).toEqual([
      [1, 2],
      [false, true],
    ]);
    expect(msg).not.toHaveBeenCalled();
  });

  it('keeps its rows and their label when the server is down, refuses or talks nonsense, and says so', async () => {
    const { page, service, ids, msg } = await open();
    // Three ways to fail: a lost request, a refusal with its own text, and an accepted answer
    // whose list is no array. After each the choice returns to 407, so asking for game 0 is a real
    // change again in the next round.
    for (const [answer, text] of [
      [Promise.reject({ errorMsg: '网络异常' }), '网络异常'],
      [Promise.resolve({ code: 9, msg: '繁忙' }), '繁忙'],
      [Promise.resolve({ code: 1, matchList: 'x' }), '网络异常,请稍后再试'],
    ] as const) {
      service.getMatchListByDate.mockReturnValueOnce(answer);
      page.changeGame(0);
      await vi.advanceTimersByTimeAsync(0);
      expect([page.filterParams().game, ids(), msg.mock.lastCall]).toEqual([407, [1, 2], [text, 'short']]);
    }
    // An answer without matches is no failure: the new game stays chosen, its only day has index
    // 0, and the count of messages remains at 3.
    service.getMatchListByDate.mockResolvedValueOnce({ code: '2', date: '2027-03-05', dateArr: ['2027-03-05'] });
    page.changeGame(0);
    await vi.advanceTimersByTimeAsync(0);
    expect([page.filterParams().game, page.list.state(), page.dateIndex(), msg.mock.calls.length]).toEqual([0, 'empty', 0, 3]);
  });

  it('loads again on return by a tab switch after five seconds, or when a match page asked for it', async () => {
    const { page, service, settle } = await open();
    // Leaves the tab for `away` milliseconds, comes back and tells how many loads that caused.
    // With `byTab` false the tab is merely hidden, as under a page that covers the tab bar.
    const loads = async (away: number, byTab = true): Promise<number> => {
      const before = service.getMatchListByDate.mock.calls.length;
      const tabs = TestBed.inject(TabsShown).shown;
      if (byTab) page.ionViewWillLeave();
      else tabs.set(false);
      await settle();
      await vi.advanceTimersByTimeAsync(away);
      if (byTab) page.ionViewDidEnter();
      else tabs.set(true);
      await settle();
      return service.getMatchListByDate.mock.calls.length - before;
    };
    // The age counts from the last load, not from leaving: 4000 ms is too fresh, 4000 + 2000 =
    // 6000 passes the limit of 5000. A minute under a covering page loads nothing.
    expect([await loads(4000), await loads(2000), await loads(60_000, false)]).toEqual([0, 1, 0]);
    // The request of a match page outweighs both conditions, and the load that succeeds takes it
    // back.
    service.needUpdateList = true;
    expect([await loads(100, false), service.needUpdateList]).toEqual([1, false]);
  });

  it('asks for the scores of matches in play or near their kick-off, only while it is shown', async () => {
    const { page, service, settle } = await open();
    // Asked for are match 1 by its status, 2 with 29 minutes to go, 4 without a status after 120
    // minutes, and 5 at 149. Match 3 is still over 30 minutes away at the first poll, and 6 began
    // 180 minutes ago.
    const rows = [row(1, 12, 600), row(2, 0, -29), row(3, 0, -31), row(4, 0, 120), row(5, 2, 149), row(6, 2, 180)];
    service.getMatchListByDate.mockResolvedValue(day(...rows));
    await page.reload();
    // Match 99 is not in the list and must leave no trace.
    service.queryTimelyMatchInfo.mockResolvedValueOnce({ code: 1, matchIdLiveMap: { 2: { status: 11 }, 99: { status: 1 } } });
    const before = page.list.rows();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(service.queryTimelyMatchInfo.mock.calls).toEqual([[1, [1, 2, 4, 5], 407]]);
    // Rows without news have to stay the same records; only match 2, at index 1, is replaced.
    expect(page.list.rows().map((match, i) => match === before[i])).toEqual([true, false, true, true, true, true]);

    // A failed poll must not end the polling: the next one still comes, which makes three in all.
    service.queryTimelyMatchInfo.mockRejectedValueOnce('down');
    await vi.advanceTimersByTimeAsync(20_000);
    expect(service.queryTimelyMatchInfo).toHaveBeenCalledTimes(3);
    TestBed.inject(TabsShown).shown.set(false);
    await settle();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(service.queryTimelyMatchInfo).toHaveBeenCalledTimes(3);
  });

  it('drops live scores that were asked for a list that has gone', async () => {
    const { page, service } = await open();
    const inPlay = day(row(1, 12));
    service.getMatchListByDate.mockResolvedValue(inPlay);
    await page.reload();
    let answer = (_: unknown): void => undefined;
    // The promise runs its function at once, so `answer` can settle the request from outside
    // whenever the test wants.
    service.queryTimelyMatchInfo.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    await vi.advanceTimersByTimeAsync(10_000);
    // Gives the list a new head while the scores are on their way. The late status 11 belongs to
    // the old head and is dropped, so 12 stays.
    await page.reload();
    answer({ code: 1, matchIdLiveMap: { 1: { status: 11 } } });
    await vi.advanceTimersByTimeAsync(0);
    expect(page.list.rows()[0]?.status).toBe(12);
  });

  it('stays on its day over midnight, and goes on to the latest one when it is renewed', async () => {
    const { page, service } = await open();
    // `splice(0)` empties the record as it reads it, so each call tells only the days asked for
    // since the last one.
    const asked = (): unknown[] => service.getMatchListByDate.mock.calls.splice(0).map(([, filter]) => (filter as { date: string }).date);
    const answer = (date: string, totalPage = 1) => ({ ...day(row(1), row(2)), date, totalPage });
    asked();
    service.getMatchListByDate.mockResolvedValueOnce(answer('2027-03-06', 2));
    await page.reload();
    await page.list.next();
    // Renewing the latest day names none, so that the server may choose a newer one. The second
    // page names the day of the first, or the list would mix two days after midnight.
    expect(asked()).toEqual(['', '2027-03-06']);

    for (const date of ['2027-03-05', '2027-03-06']) {
      service.getMatchListByDate.mockResolvedValueOnce(answer(date));
      page.changeDate(date);
      await vi.advanceTimersByTimeAsync(0);
      await page.list.refresh();
    }
    // 5 March is not the latest day and is renewed by name. 6 March is named when chosen, but
    // renewing it asks for '' again.
    expect(asked()).toEqual(['2027-03-05', '2027-03-05', '2027-03-06', '']);
  });

  it('asks for a match that was played while nobody looked until it has an answer', async () => {
    const { page, service, settle } = await open();
    service.getMatchListByDate.mockResolvedValueOnce(day(row(1, 0, -10)));
    await page.reload();
    TestBed.inject(TabsShown).shown.set(false);
    await settle();
    // The match began ten minutes into these six hours. Its kick-off alone would make it look long
    // over.
    await vi.advanceTimersByTimeAsync(360 * MINUTE);
    // A failed load must not count as fresh scores, or the match would drop out of the polls with
    // its old status.
    service.getMatchListByDate.mockRejectedValueOnce('down');
    await page.reload();
    service.queryTimelyMatchInfo
      .mockResolvedValueOnce({ code: 9 })
      .mockResolvedValueOnce({ code: 1, matchIdLiveMap: { 1: { status: 2 } } });
    TestBed.inject(TabsShown).shown.set(true);
    await settle();
    await vi.advanceTimersByTimeAsync(30_000);
    // The refusal with code 9 leaves the match to be asked for again. Once it has its answer,
    // further polls within the 30 seconds skip it.
    expect(service.queryTimelyMatchInfo).toHaveBeenCalledTimes(2);
    expect(page.list.rows()[0]?.status).toBe(2);
  });

  it('recovers by itself when its very first load failed', async () => {
    const { page } = await open({}, false, true);
    expect(page.list.state()).toBe('failed');
    // A poll that finds the list in the state 'failed' renews the list instead of asking for
    // scores.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(page.list.state()).toBe('rows');
  });

  it('refuses another game while one loads, and the followed matches to guests', async () => {
    const { page, service, msg, goLoginPage } = await open();
    // Never settles, so the list stays busy for the second choice.
    service.getMatchListByDate.mockReturnValueOnce(new Promise(() => undefined));
    page.changeGame(405);
    page.changeGame(0);
    expect([page.filterParams().game, msg.mock.lastCall]).toEqual([405, ['数据加载中，请稍后...']]);
    // `reload` doesn't check for a load under way, which gets the test past the one that hangs.
    await page.reload();
    page.changeGame(-1);
    expect([page.filterParams().game, goLoginPage.mock.calls.length]).toEqual([405, 1]);
  });

  it('remembers the issue that the server chose, and puts a newly followed match on top', async () => {
    const { page, service, ids } = await open({ game: '401' }, true);
    // The address gives the game as text, but the filter holds a number. No issue was named, so
    // the date goes out empty.
    expect(service.getMatchListByDate.mock.lastCall?.[1]).toMatchObject({ game: 401, date: '' });
    expect([page.filterParams().date, page.dateList()]).toEqual(['2027-03-06', ['2027-03-05', '2027-03-06']]);
    // The first tap stops following it.
    await page.updateFollow(page.list.rows()[1]!);
    // Heeded although no time has passed: the first tap moved no match, so this one can't have hit
    // the wrong row.
    await page.updateFollow(page.list.rows()[1]!);
    expect([ids(), page.list.rows()[0]?.isFollow]).toEqual([[2, 1], true]);
  });

  it('follows after the login what a guest has starred, and never stops following it', async () => {
    const { page, service, goLoginPage } = await open();
    // Not awaited, because the login it waits for is played by hand below. The row claims a star,
    // which for a logged-in user would mean to stop following.
    void page.updateFollow({ ...row(2), isFollow: true });
    expect(service.followMatch).not.toHaveBeenCalled();
    const asked = goLoginPage.mock.lastCall?.[0] as LoginParams;
    asked.callback?.callback(undefined, undefined);
    await vi.advanceTimersByTimeAsync(0);
    expect(service.followMatch.mock.calls).toEqual([['q2', 1, 1]]);
  });

  it('leaves the followed matches when nobody is logged in any more', async () => {
    const user = { isIn: true };
    const { page, service, ids, settle } = await open({}, () => user.isIn);
    const root = TestBed.inject(RootService);
    root.saveUserCache({ userInfo: { memberId: 7 } });
    await settle();
    service.getMatchListById.mockResolvedValue({ code: 1, matchListMap: { '2027-03-06': [row(9)] } });
    page.changeGame(-1);
    await settle();
    expect(ids()).toEqual([9]);
    // Has to change before the user is cleared: the page asks `isLogin` both for the game to fall
    // back to and for whether to load it.
    user.isIn = false;
    root.clearUserInfo();
    await settle();
    expect([page.filterParams().game, ids()]).toEqual([407, [1, 2]]);
  });

  it('groups the followed matches by day, and drops a day with its last match', async () => {
    const { page, service } = await open({}, true);
    service.getMatchListById.mockResolvedValue({ code: 1, matchListMap: { '2027-03-06': [row(1)], '2027-04-06': [row(2), row(3)] } });
    page.changeGame(-1);
    await vi.advanceTimersByTimeAsync(0);
    const blocks = () => page.blocks().map(({ title, rows }) => [title, rows.length]);
    expect(blocks()).toEqual([
      ['03月06日 今天', 1],
      ['04月06日 星期二', 2],
    ]);
    // Tapping a starred row takes the match off this list, and with it the only row of its day.
    await page.updateFollow({ ...row(1), isFollow: true });
    expect(blocks()).toEqual([['04月06日 星期二', 2]]);
  });

  it('leaves out a match that was left while the list loads', async () => {
    const { page, service, ids } = await open({}, true);
    const answer = { code: 1, matchListMap: { '2027-03-06': [row(1), row(2), row(3)] } };
    // The second answer takes a second and still holds match 2, as it would if the server had put
    // it together before the tap.
    service.getMatchListById.mockResolvedValueOnce(answer).mockReturnValueOnce(wait(1000).then(() => answer));
    page.changeGame(-1);
    await vi.advanceTimersByTimeAsync(0);
    const loads = page.reload();
    // The clock hasn't moved since the reload was asked for, so the star bears the very same time.
    // That must count as newer than the answer.
    await page.updateFollow({ ...row(2), isFollow: true });
    await vi.advanceTimersByTimeAsync(1000);
    await loads;
    expect(ids()).toEqual([1, 3]);
  });

  // Each tap meets another match.
  it.each([
    ['only the first of quick taps, once the match has moved', 100, [0, 200, 280], [1]],
    ['each of slow taps, though the match before has only just moved', 300, [0, 500, 1000], [1, 2, 3]],
    ['each of quick taps while no match moves', 600, [0, 200, 400], [1, 2, 3]],
    ['not the second of a double tap when a late answer comes between', 600, [0, 500, 700], [1, 2]],
  ])('heeds %s', async (_, delay, times, heeded) => {
    // A tap is dropped within 300 ms of the last heeded one if a match has moved since that one.
    // With a delay of 100, the move at 100 rules out the taps at 200 and 280. With 600, the tap at
    // 500 is heeded, the first match moves at 600, and the tap at 700 is dropped.
    const { page, service } = await open({}, true);
    service.followMatch.mockImplementation(() => wait(delay).then(() => ({ isSuccess: true })));
    const rows = [row(1), row(2), row(3)];
    service.getMatchListByDate.mockResolvedValue(day(...rows));
    service.getMatchListById.mockResolvedValue({ code: 1, matchListMap: { '2027-03-06': rows } });
    // Matches move in both lists: in the first a followed one goes to the top, in the second one
    // that is no longer followed disappears.
    for (const game of [0, -1]) {
      page.changeGame(game);
      await vi.advanceTimersByTimeAsync(0);
      times.forEach((at, i) => setTimeout(() => void page.updateFollow({ ...rows[i]!, isFollow: game === -1 }), at));
      // Long enough for the slowest answers, so that no tap or move of the first list reaches into
      // the second.
      await vi.advanceTimersByTimeAsync(3000);
      expect(service.followMatch.mock.calls.splice(0).map(([id]) => id)).toEqual(heeded.map(id => `q${id}`));
    }
  });
});
