/*
 * Checks through a mocked AppHttp how often a tip is asked for, and through a mocked AlertService
 * whether the coupon is shown. The setup subscribes to succConfirmSubject as a page would and logs
 * in, which the tests rely on. Each test then calls join and compares the counts.
 */
import { TestBed } from '@angular/core/testing';
import type { Subscription } from 'rxjs';

import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';

import { HdPlanCouponService } from './hd-plan-coupon-service';

const get = vi.fn();
const show = vi.fn();
let service: HdPlanCouponService;
let login: LoginCache;
let page: Subscription;
const used = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  get.mockReset().mockResolvedValue({ isSuccess: true, coupon: ['免费券', 5, '限时'], confirmDesc: '快去使用' });
  show.mockReset().mockResolvedValue({ type: 'submit' });
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get } },
      { provide: AlertService, useValue: { show } },
    ],
  });
  login = TestBed.inject(LoginCache);
  service = TestBed.inject(HdPlanCouponService);
  page = service.succConfirmSubject.subscribe(used);
  login.loginSuccessAfter('token');
  vi.runAllTimers();
  // Forgets the calls that the login caused but keeps the resolved answer, which mockReset would
  // remove.
  get.mockClear();
});

/**
 * Other requests run through the same mock, so only those with the join path count.
 */
const joins = (): number => get.mock.calls.filter(([path]) => path === '/api/hd/plan/coupon/join').length;

it('gives a coupon once for a tip, and tells when it is to be used', async () => {
  await service.join(7);
  await service.join(7);
  await vi.advanceTimersByTimeAsync(0);
  expect([joins(), show.mock.calls.length, used.mock.calls.length]).toEqual([1, 1, 1]);
});

it('shows nothing above the page that came next', async () => {
  const late = service.join(7);
  // The request for tip 7 is already out, since join runs up to its first await at once. Its
  // answer thus finds no subscriber, and tip 8 is not even asked for.
  page.unsubscribe();
  await late;
  await service.join(8);
  expect([joins(), show.mock.calls.length]).toEqual([1, 0]);
});

it.each([
  ['503', 2, 3],
  ['506', 1, 2],
  ['1002', 1, 1],
])('after the refusal %s asks %i times for two tips, and %i times after a new login', async (errorCode, before, after) => {
  get.mockResolvedValue({ isSuccess: false, errorCode });
  await service.join(7);
  await service.join(7);
  await service.join(8);
  // With 503 only the refused tip is blocked: 7 asks, 7 again does not, 8 does, which makes 2.
  // With 506 or 1002 the first refusal blocks tip 8 too.
  expect(joins()).toBe(before);
  login.loginSuccessAfter('token');
  vi.runAllTimers();
  await service.join(7);
  // The new login lets tip 7 ask again after 503 and 506, but not after 1002.
  expect(joins()).toBe(after);
});
