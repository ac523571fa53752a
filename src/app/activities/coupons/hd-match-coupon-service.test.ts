/*
 * Runs the coupon service on fake timers against a mocked server that answers check and join, and
 * reads from the recorded requests what was asked and when. Entering a match leads to a check, and
 * staying for the time named in its answer leads to a join and a popup.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp, type RequestOptions } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';

import { HdMatchCouponService } from './hd-match-coupon-service';

const get = vi.fn<(path: string, options?: RequestOptions) => Promise<object>>();
const show = vi.fn();
let service: HdMatchCouponService;

beforeEach(() => {
  vi.useFakeTimers();
  show.mockReset().mockResolvedValue(undefined);
  get
    .mockReset()
    .mockImplementation((path: string) =>
      Promise.resolve(
        path.endsWith('check') ? { isSuccess: true, limitTime: 30, confirmDesc: '看球有礼' } : { isSuccess: true, coupon: ['满减券', 5] },
      ),
    );
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get } },
      { provide: AlertService, useValue: { show } },
    ],
  });
  // The login here and the subscription below are both needed, as canJoin refuses without either.
  TestBed.inject(LoginCache).loginSuccessAfter('token');
  service = TestBed.inject(HdMatchCouponService);
  service.succConfirmSubject.subscribe();
  // Lets run out what the start has scheduled, so that the requests counted in a test come from
  // its own calls.
  vi.runAllTimers();
  get.mockClear();
});

/** What was asked, as "check 1". */
const asked = (): string[] =>
  get.mock.calls
    .map(([path, options]) => `${path.split('/').at(-1)} ${Number(options?.params?.['qtMatchId'])}`)
    .filter(call => /^(check|join) \d/.test(call));

it('joins only for the match where the user stays', async () => {
  service.enterMatch(1, 0, 1);
  await vi.advanceTimersByTimeAsync(20_000);
  service.enterMatch(2, 0, 1);
  // Match 2 is joined 31 seconds after it was entered: one second for the check to start, then the
  // 30 of limitTime.
  await vi.advanceTimersByTimeAsync(30_999);
  expect(asked()).toEqual(['check 1', 'check 2']);
  await vi.advanceTimersByTimeAsync(1);
  expect(asked().at(-1)).toBe('join 2');
  expect((show.mock.calls[0]![0] as { html: string }).html).toContain('看球有礼');
  // Match 2 is done after the win, so entering it again asks nothing and the count stays at three.
  service.enterMatch(2, 0, 1);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toHaveLength(3);
});

it('forgets a match that was left, also while the server is still answering', async () => {
  service.enterMatch(1, 0, 1);
  service.leaveMatch();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toEqual([]);

  let answer = (_: object): void => {};
  // A promise runs its function at once, so answer can be called as soon as the match has been
  // entered.
  get.mockReturnValueOnce(new Promise<object>(resolve => (answer = resolve)));
  service.enterMatch(1, 0, 1);
  await vi.advanceTimersByTimeAsync(1000);
  service.leaveMatch();
  answer({ isSuccess: true, limitTime: 1 });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toEqual(['check 1']);
});

it('does nothing for a match that has begun', async () => {
  service.enterMatch(1, 1, 1);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toEqual([]);
});
