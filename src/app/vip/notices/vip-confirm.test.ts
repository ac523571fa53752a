/*
 * Checks which membership notice is shown, with what words and how often. The clock is frozen and
 * HTTP, popups, navigation and login are mocked, while `RootService` and the storage are real, so
 * the record travels through the same path as in the app. Each test puts a record in place with
 * `open`, calls the service and reads the text handed to the popup mock.
 */
import { TestBed } from '@angular/core/testing';

import { DAY, HOUR } from '@app/core/dates/spans';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import type { Markup } from '@app/core/overlays/markup';
import { RootService } from '@app/core/root/root-service';

import { VipConfirm } from './vip-confirm';

/**
 * Written without a zone, so it is read as local time.
 */
const NOW = new Date('2026-03-10T12:00:00').getTime();
const isLogin = vi.fn(() => true);
const push = vi.fn();
const show = vi.fn<(content: Markup) => Promise<{ type: string }>>();
const get = vi.fn();
const post = vi.fn();
/**
 * Strips the tags, so that expectations can span words that are wrapped in `em`, but not lines
 * that lie in different calls.
 */
const texts = () => show.mock.calls.map(([content]) => content.html.replace(/<[^>]*>/g, ''));

/**
 * Without `vip` no membership record is saved, which stands for a user who never bought. `get`
 * answers without any membership data, so the refresh succeeds and the saved record remains the
 * one under test.
 */
function open(vip?: object): VipConfirm {
  TestBed.inject(RootService).saveUserCache({ userInfo: { memberId: 7 }, ...(vip && { vipInfo: vip }) });
  get.mockResolvedValue({ isSuccess: true });
  return TestBed.inject(VipConfirm);
}

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers({ now: NOW });
  isLogin.mockReturnValue(true);
  // Closing is the default answer, so no test navigates unless it asks for `submit`.
  show.mockResolvedValue({ type: 'close' });
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get, post } },
      { provide: AlertService, useValue: { show } },
      { provide: NavService, useValue: { push } },
      { provide: LoginCache, useValue: { isLogin } },
    ],
  });
});

/**
 * A running membership, 40 days old with 20 to go: too far from its end for the renewal notice.
 * Cases override just the field they are about.
 */
const member = { vipMemberLevel: 7, vipStatus: 0, orderCount: 1, vipMemberId: 9, startTime: NOW - 40 * DAY, endTime: NOW + 20 * DAY };

// Level 7 is bought in each case. The last row has 10 days and 2 hours left, and a begun day
// counts as whole, hence 11.
it.each([
  ['nobody yet', undefined, '亲爱的用户，欢迎您加入Velqo会员大家庭，'],
  ['a former member', { ...member, vipStatus: 2 }, '欢迎再次回归Velqo会员大家庭！'],
  ['the same level', member, '您已成功续费Velqo会员，'],
  ['an older level', { ...member, vipMemberLevel: 2, endTime: NOW + 10 * DAY + 2 * HOUR }, '有效期结束后(还有11天)生效'],
])('words a purchase by what the user was: %s', async (_, vip, text) => {
  await open(vip).confirmWhenBuyVip(7);
  expect(texts()[0]).toContain(text);
});

// Both windows are open at each end: exactly 3 days and exactly 8 days tell nothing, nor does day
// 5, which lies between them.
it.each([
  [3 * DAY, undefined],
  [3 * DAY + HOUR, '已经过期3天了'],
  [5 * DAY, undefined],
  [7 * DAY + HOUR, '已经过期7天了'],
  [8 * DAY, undefined],
])('tells once of a membership that ended %i ms ago', async (gone, text) => {
  const confirm = open({ ...member, vipStatus: 2, endTime: NOW - gone });
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(text !== undefined);
  // The second call finds the mark left by the first, so the same notice is not repeated.
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(false);
  expect(texts()).toEqual(text ? [expect.stringContaining(text)] : []);
});

it('leads to the purchase from the button only', async () => {
  const confirm = open(member);
  await confirm.expiredConfirm(3);
  expect(push).not.toHaveBeenCalled();
  show.mockResolvedValue({ type: 'submit' });
  await confirm.expiredConfirm(3);
  expect(push).toHaveBeenCalledWith('VipPurchase');
});

it.each([
  ['bought while the last one ran', [{ startTime: member.startTime, createTime: 5 }, { endTime: 9 }], true],
  ['bought after a break', [{ startTime: member.startTime, createTime: 9 }, { endTime: 9 }], false],
  ['the first order', [{ startTime: member.startTime, createTime: 5 }], false],
])('tells of a new period: %s', async (_, pageList, told) => {
  // The name carries tags on purpose: they must reach the popup escaped, as text.
  post.mockResolvedValue({ pageList: pageList.map(row => ({ ...row, vipOrderName: '<b>Velqo</b>' })) });
  const confirm = open(member);
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(told);
  if (told) expect(show.mock.calls[0]?.[0].html).toContain('&lt;b&gt;Velqo');
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(false);
});

it('offers no renewal when the next period is paid', async () => {
  // The newest order starts later than the running period, so no begun period is told, and its
  // status 1 then holds back the renewal notice.
  post.mockResolvedValue({ pageList: [{ status: 1, startTime: NOW + DAY }, { status: 2 }] });
  expect(await open({ ...member, endTime: NOW + DAY }).confirmWhenAppStartOrLogin()).toBe(false);
});

it('stays quiet without a login or an answer', async () => {
  const confirm = open({ ...member, endTime: NOW + DAY });
  isLogin.mockReturnValue(false);
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(false);
  // Without a login the service has to stop before it asks the server for anything.
  expect(get).not.toHaveBeenCalled();
  isLogin.mockReturnValue(true);
  get.mockRejectedValueOnce({});
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(false);
  // An answer without `pageList` makes the order query fail, and the renewal notice is shown all
  // the same.
  post.mockResolvedValue({});
  expect(await confirm.confirmWhenAppStartOrLogin()).toBe(true);
  expect(texts()).toEqual([expect.stringContaining('即将到期')]);
});
