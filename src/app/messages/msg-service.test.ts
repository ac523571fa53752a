/*
 * Runs MsgService with the real storage and community services over localStorage, while HTTP,
 * login and root state are stubs. Fake timers drive the polling, so the cases can count requests
 * over minutes and compare exact timestamps. They cover starting and stopping the tick, the times
 * sent with a count, and the week's limit in the message center.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { DAY } from '@app/core/dates/spans';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { RootService } from '@app/core/root/root-service';

import { MsgService } from './msg-service';

const NOW = 1_700_000_000_000;

describe('MsgService', () => {
  const post = vi.fn();
  const login = {
    isLogin: vi.fn(),
    loginSuccessWatcher: new Subject<void>(),
    logoutSuccessWatcher: new Subject<void>(),
    loggedInNow: false,
  };
  // Without userInfo the community service sends zeros and stores nothing, so only the message
  // times reach localStorage.
  const root = { msgCount: 0, tickMessageTimer: 60_000, userInfo: undefined };
  // Bodies of the requests to one path; each tick also posts for the community counts through the
  // same mock.
  const asked = (path: string): unknown[] => post.mock.calls.filter(([to]) => to === path).map(([, body]) => body as unknown);
  const store = (times: object): void => localStorage.setItem('newMsgTimeModule', JSON.stringify(times));
  const stored = (): unknown => JSON.parse(localStorage.getItem('newMsgTimeModule') ?? 'null');

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW });
    localStorage.clear();
    post.mockReset().mockResolvedValue({ count: 5 });
    login.isLogin.mockReturnValue(true);
    root.msgCount = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: { post } },
        { provide: LoginCache, useValue: login },
        { provide: PagerRouter, useValue: {} },
        { provide: RootService, useValue: root },
      ],
    });
  });
  afterEach(() => {
    // Has to come before the real timers return, as the interval belongs to the fake clock.
    TestBed.inject(MsgService).removeMsgTick();
    vi.useRealTimers();
  });

  it('counts at once and every minute, whoever asks, and forgets at the logout', async () => {
    const service = TestBed.inject(MsgService);
    service.setMsgAjaxTick();
    // The tick already runs, so this login must not start a second one. Requests fall at 1 ms and
    // 60,000 ms, two in all.
    login.loginSuccessWatcher.next();
    await vi.advanceTimersByTimeAsync(60_001);
    expect(asked('/api/msg/existNewMsg')).toHaveLength(2);
    expect(root.msgCount).toBe(5);

    login.logoutSuccessWatcher.next();
    await vi.advanceTimersByTimeAsync(120_000);
    expect(asked('/api/msg/existNewMsg')).toHaveLength(2);
    expect(root.msgCount).toBe(0);
  });

  it('stops asking when the login has lapsed without a word', async () => {
    TestBed.inject(MsgService).setMsgAjaxTick();
    await vi.advanceTimersByTimeAsync(1);
    // No logout is announced here; the next tick notices by itself, clears the count and ends the
    // interval.
    login.isLogin.mockReturnValue(false);
    await vi.advanceTimersByTimeAsync(180_000);
    expect(asked('/api/msg/existNewMsg')).toHaveLength(1);
    expect(root.msgCount).toBe(0);
  });

  it('goes on when the next tab is shown before the last one is left', async () => {
    const service = TestBed.inject(MsgService);
    const leaveHome = service.setMsgAjaxTick();
    const leaveUser = service.setMsgAjaxTick();
    // A later page has asked since, so this call does nothing; only leaveUser, the latest, can
    // stop the tick.
    leaveHome();
    await vi.advanceTimersByTimeAsync(60_001);
    expect(asked('/api/msg/existNewMsg')).toHaveLength(2);
    leaveUser();
    await vi.advanceTimersByTimeAsync(60_001);
    expect(asked('/api/msg/existNewMsg')).toHaveLength(2);
  });

  // NOW stands for "set by this count". The count runs 1 ms after the start, so the test compares
  // with NOW + 1.
  const now = { 14: NOW, 15: NOW, 16: NOW, 17: NOW };
  it.each([
    ['nothing known', {}, now, now],
    ['too little known', { 0: 1, 4: 1, 7: 1, 14: 1 }, now, now],
    ['all known', { 4: 1, 14: 2, 15: 3, 16: 4, 17: 5 }, { 14: 2, 15: 3, 16: 4, 17: 5 }, { 4: 1, 14: 2, 15: 3, 16: 4, 17: 5 }],
  ])('asks for what came since the last reading: %s', async (_, before, sent, after) => {
    store(before);
    TestBed.inject(MsgService).setMsgAjaxTick();
    await vi.advanceTimersByTimeAsync(1);
    expect(asked('/api/msg/existNewMsg')).toEqual([
      Object.entries(sent).map(([id, timestamp]) => ({ id, timestamp: timestamp === NOW ? NOW + 1 : timestamp })),
    ]);
    expect(stored()).toEqual(Object.fromEntries(Object.entries(after).map(([id, time]) => [id, time === NOW ? NOW + 1 : time])));
  });

  it('takes nothing older than a week for new in the message center', async () => {
    // Four entries are stored, as many as there are tabs, so no times are filled in and 17 stays
    // absent. Kind 0 is dropped, 14 and 16 are raised to a week ago, and 15, a day old, is kept.
    store({ 0: 1, 14: 1, 15: NOW - DAY, 16: 1 });
    await TestBed.inject(MsgService).queryAllCounts();
    expect(stored()).toEqual({ 14: NOW - 7 * DAY, 15: NOW - DAY, 16: NOW - 7 * DAY });
  });
});
