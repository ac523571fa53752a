/*
 * Covers RootService, which keeps the user record, and LoginCache, which stores a login and
 * announces it. The first group feeds answers into saveUserCache or promotion and reads the
 * derived fields back, once by way of the cache to imitate a restart. The second records events in
 * a list, so that both their order and their 200 ms delay can be checked with fake timers.
 */
import { TestBed } from '@angular/core/testing';

import { Events } from '../events/events';
import { AppHttp } from '../http/app-http';
import { LoginCache } from '../login/login-cache';
import { RootService } from './root-service';
import type { VipInfo } from './user-info';

const USER = { memberId: 7, account: 'li', level: 2, phone: '13800000000' };

describe('RootService', () => {
  it('fills the user record from an answer and shows it again after a restart', () => {
    const root = TestBed.inject(RootService);
    expect([root.getUserInfo(), root.getVipLevel(), root.isVipNow()]).toEqual([undefined, 0, 0]);
    // No nickname is given, so nickName falls back to the account while realNickName says that
    // none is set. The two counters of the summary are added: 2 + 3 = 5.
    root.saveUserCache({
      userInfo: USER,
      ableBalance: 0,
      totalBalance: 12.5,
      tjExpertSummary: { lookInterCount: 2, lookVideoInterCount: 3 },
    });
    expect(root.userInfo).toMatchObject({
      id: 7,
      nickName: 'li',
      realNickName: '未设置',
      isExpert: true,
      ableBalance: '0.00',
      totalBalance: '12.50',
      todayProfit: '0.00',
      tjExpertSummary: { lookInterCount: 5 },
    });
    // oldLevel holds the level that was cached before this answer: 2 for user 7, although the new
    // one is 3.
    root.saveUserCache({ userInfo: { ...USER, level: 3, phone: undefined } });
    expect(root.userInfo).toMatchObject({ userLevel: 3, oldLevel: { 7: 2 }, telephone: '' });

    // Loads the record from the cache alone. Balances are not written there, so they are gone
    // afterwards.
    root.initUserInfo();
    expect(root.userInfo).toMatchObject({ id: 7, userLevel: 3, oldLevel: { 7: 2 } });
    expect(root.userInfo).not.toHaveProperty('ableBalance');
  });

  it('knows when the user record is old', () => {
    vi.useFakeTimers();
    const root = TestBed.inject(RootService);
    expect(root.userInfoNeedUpdate()).toBe(true);
    root.saveUserCache({ userInfo: USER });
    vi.advanceTimersByTime(59_000);
    expect(root.userInfoNeedUpdate()).toBe(false);
    vi.advanceTimersByTime(2_000);
    expect(root.userInfoNeedUpdate()).toBe(true);
    root.saveUserCache({ userInfo: USER });
    root.setUserInfoNeedUpdate();
    expect(root.userInfoNeedUpdate()).toBe(true);
  });

  // Status 2 gives level 0 although isVip stays true, and without an order there is no membership.
  // The last row has strings: were '2' not turned into a number, the strict comparison with 2
  // would miss it and a level would come out.
  it.each([
    [{ vipMemberLevel: 2, orderCount: 1, vipStatus: 1 }, true, 2],
    [{ vipMemberLevel: 2, orderCount: 1, vipStatus: 2 }, true, 0],
    [{ vipMemberLevel: 2, orderCount: 0, vipStatus: 0 }, false, 0],
    [{ vipMemberLevel: '7', orderCount: '1', vipStatus: '2' } as unknown as VipInfo, true, 0],
  ])('reads the membership %j', (vipInfo, isVip, level) => {
    const root = TestBed.inject(RootService);
    root.saveUserCache({ userInfo: USER, vipInfo });
    expect([root.isVip(), root.isVipNow()]).toEqual([isVip, level]);
  });

  it.each([
    ['4001234567', '400 123 4567'],
    [4001234567, '400 123 4567'],
    ['075512345678', '0755-12345678'],
    ['13807551234', '138 075 51234'],
  ])('writes the phone number %s as %s', (tel, telStr) => {
    const root = TestBed.inject(RootService);
    // A number is turned into text before it is cut up; noWx is absent here and becomes 0.
    root.promotion = { tel: tel as string };
    expect(root.promotion).toMatchObject({ telStr, noWx: 0 });
  });
});

describe('LoginCache', () => {
  function setUp() {
    vi.useFakeTimers();
    const http = { get: vi.fn() };
    TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: http }] });
    const login = TestBed.inject(LoginCache);
    const heard: string[] = [];
    for (const topic of ['loginSuccess', 'logoutSuccess', 'user:ajaxLogin'] as const)
      TestBed.inject(Events).subscribe(topic, () => heard.push(topic));
    login.loginSuccessWatcher.subscribe(() => heard.push('watcher'));
    return { http, login, heard, root: TestBed.inject(RootService) };
  }

  it('tells of a login and a logout 200 ms after they are stored', () => {
    const { login, heard, root } = setUp();
    expect(login.checkAndToLogin(false)).toBe(true);
    login.loginSuccessAfter('token');
    expect([login.isLogin(), root.appInfo?.token, login.checkAndToLogin()]).toEqual([true, 'token', false]);
    vi.advanceTimersByTime(199);
    expect(heard).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(heard).toEqual(['loginSuccess', 'watcher']);

    root.saveUserCache({ userInfo: USER });
    login.logoutSuccessAfter();
    vi.runAllTimers();
    // The stored record is emptied, not removed, so initUserInfo below must take '{}' for no user.
    expect([login.isLogin(), root.appInfo?.token, root.userInfo, localStorage.getItem('vmox_userInfo')]).toEqual([
      false,
      undefined,
      undefined,
      '{}',
    ]);
    root.initUserInfo();
    expect(root.userInfo).toBeUndefined();
    expect(login.checkAndToLogin()).toBe(true);
    expect(heard.slice(2)).toEqual(['logoutSuccess', 'user:ajaxLogin']);
  });

  // Each row gives the server's answer, the value ajaxCheckLogin rejects with, and whether the
  // login is kept. Being offline is reported as a failure but says nothing about the token, so the
  // login stays.
  it.each([
    [() => Promise.resolve({ isSuccess: true }), undefined, true],
    [() => Promise.resolve({ isSuccess: false }), {}, false],
    [() => Promise.reject(new Error('offline')), { error: 1 }, true],
  ])('drops only a login that the server refuses (%#)', async (answer, failure, kept) => {
    const { http, login } = setUp();
    login.loginSuccessAfter('token');
    http.get.mockImplementation(answer);
    const failed = await login.ajaxCheckLogin().catch((error: unknown) => error);
    expect([failed, login.isLogin()]).toEqual([failure, kept]);
  });
});
