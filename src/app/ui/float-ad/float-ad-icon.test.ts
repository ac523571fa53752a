/*
 * Checks who sees the floating advert, how long a close lasts, where a tap leads and what happens
 * when the advert has to be fetched. The HTTP client, login state, router and alert service are
 * replaced, while the display rules and the storage services take part as they are. Each call of
 * the icon helper makes a new component, so a second call acts like a return to the page that
 * finds the stored close marks.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';

import { FloatAdIconComponent } from './float-ad-icon';
import type { FloatAd } from './float-ad-rules';

const loggedIn = signal(false);
const get = vi.fn();
const stateGo = vi.fn();
const createModal = vi.fn();
/**
 * Seen by everybody, and its close stores nothing, so a test that overrides neither field leaves
 * no mark for the next one.
 */
const AD: FloatAd = { id: 7, picUrl: 'ad.png', isLogin: 1, closeType: 3, isClose: 1, redirectType: 4, inner: 2, responseRecommend: '9' };

beforeEach(() => {
  // After the reset get() returns undefined and no promise, so a test without a given advert must
  // queue its answers first.
  vi.resetAllMocks();
  loggedIn.set(false);
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get } },
      { provide: LoginCache, useValue: { isLogin: loggedIn } },
      { provide: PagerRouter, useValue: { stateGo } },
      { provide: AlertService, useValue: { createModal } },
    ],
  });
});

/**
 * The inputs are set before the wait, because the component's effects read the required adLocal.
 * The default of 16 is not the chat room's 50, so a tap goes to the router.
 */
async function icon(ad: FloatAd | undefined, adLocal = 16): Promise<HTMLElement> {
  const fixture = TestBed.createComponent(FloatAdIconComponent);
  fixture.componentRef.setInput('adLocal', adLocal);
  fixture.componentRef.setInput('adIcon', ad);
  await settled();
  return fixture.nativeElement as HTMLElement;
}
const isShown = (element: HTMLElement): boolean => element.querySelector('img') !== null;

it.each([
  { isLogin: 1, out: true, in: true },
  { isLogin: 2, out: false, in: true },
  { isLogin: 3, out: true, in: false },
  { isLogin: 4, out: false, in: false },
])('is for whom the server says: %o', async ({ isLogin, ...shown }) => {
  expect(isShown(await icon({ ...AD, isLogin }))).toBe(shown.out);
  // Needs a new icon after the login: an existing one reads the login state untracked and would
  // not react.
  loggedIn.set(true);
  expect(isShown(await icon({ ...AD, isLogin }))).toBe(shown.in);
});

it.each([
  { closeType: 1, later: false, nextDay: true, restarted: true },
  { closeType: 2, later: false, nextDay: false, restarted: true },
  { closeType: 3, later: true, nextDay: true, restarted: true },
  { closeType: 4, later: false, nextDay: false, restarted: false },
])('stays closed for as long as its kind says: %o', async ({ closeType, ...shown }) => {
  // Only Date is faked, so the timers behind rendering and waiting keep running.
  vi.useFakeTimers({ now: new Date(2027, 0, 5, 12), toFake: ['Date'] });
  const ad = { ...AD, closeType };
  const element = await icon(ad);
  element.querySelector<HTMLElement>('.close')!.click();
  await vi.waitFor(() => expect(isShown(element)).toBe(false));

  expect(isShown(await icon(ad))).toBe(shown.later);
  // The id is part of the close key, so another advert is not affected by this close.
  expect(isShown(await icon({ ...ad, id: 8 }))).toBe(true);
  vi.setSystemTime(new Date(2027, 0, 6, 12));
  expect(isShown(await icon(ad))).toBe(shown.nextDay);
  // Acts as a restart of the app: kind 2 loses its mark, while kind 4 stays closed by the one in
  // the lasting store.
  sessionStorage.clear();
  expect(isShown(await icon(ad))).toBe(shown.restarted);
});

it('follows its target, and in the chat room shows the service contact instead', async () => {
  (await icon(AD)).querySelector<HTMLElement>('.app_shake')!.click();
  expect(stateGo.mock.calls).toEqual([[4, 2, '9']]);
  (await icon(AD, 50)).querySelector<HTMLElement>('.app_shake')!.click();
  expect(stateGo).toHaveBeenCalledOnce();
  expect(createModal).toHaveBeenCalledOnce();
});

it('asks for its advert when the page has none, and stays away when that fails', async () => {
  // Used up in this order: an advert, an answer without one, a failed request. The last two never
  // reach the check, so the icon keeps its hidden start.
  get.mockResolvedValueOnce({ ad: AD }).mockResolvedValueOnce({}).mockRejectedValueOnce(new Error('down'));
  expect(isShown(await icon(undefined))).toBe(true);
  expect(isShown(await icon(undefined))).toBe(false);
  expect(isShown(await icon(undefined))).toBe(false);
});
