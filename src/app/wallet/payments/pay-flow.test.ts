/*
 * Follows PayFlow through the two ways a payment can lose its end: an answer to the order that
 * never arrived, and a payment page that was left. In both it must find out what happened before
 * money is asked for again, so the tests count orders sent against looks at the goods. Time is
 * faked, and the return to the app is played by calling the listener that the flow registered.
 */
import { TestBed } from '@angular/core/testing';

import { networkError } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { WebBrowser } from '@app/platform/web-browser';

import { CouponService } from '../coupons/coupon-service';
import { PayFlow } from './pay-flow';
import { PayService } from './pay-service';
import { PayStatus } from './payment-types';

const pay = { directPay: vi.fn(), checkPayStatus: vi.fn(), removeCache: vi.fn() };
const alert = { loading: vi.fn(), hideLoading: vi.fn(), show: vi.fn() };
const isBought = vi.fn<() => Promise<boolean>>();
const send = vi.fn<() => Promise<object>>();
/**
 * Holds the listener while the flow waits for the user to come back; undefined again shows that it
 * was released.
 */
let resume: (() => void) | undefined;
let flow: PayFlow;

/** What the purchase ends with. */
const buy = async (): Promise<unknown> => {
  // The catch is attached before the timers run, so a rejection on the way does not go unhandled,
  // and the test receives the error as a value.
  const end = flow.fromWallet({ name: 'tip 1', isBought }, send).catch((error: unknown) => error);
  await vi.runAllTimersAsync();
  return end;
};

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  const onResume = (listener: () => void) => {
    resume = listener;
    return () => (resume = undefined);
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PayService, useValue: pay },
      { provide: AlertService, useValue: alert },
      { provide: AppLifecycle, useValue: { onResume } },
      { provide: WebBrowser, useValue: { onClosed: () => () => undefined } },
      { provide: CouponService, useValue: { refreshCouponList: () => Promise.resolve([]) } },
      { provide: RootService, useValue: { userInfo: { id: 1 }, setUserInfoNeedUpdate: vi.fn() } },
    ],
  });
  flow = TestBed.inject(PayFlow);
});

// The order may have reached the server although its answer did not, so sending it again could
// charge twice.
describe('an answer that got lost', () => {
  beforeEach(() => void send.mockRejectedValue(networkError()));

  it('is replaced by a look at the goods, also when the payment takes its time', async () => {
    // The first look finds nothing yet and the second finds the goods, so giving up after one look
    // would report a failure for something paid.
    isBought.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    // Both start together under one name: the second is turned away as already paying. The first
    // ends with undefined, since there is no server answer to hand on.
    const [first, second] = await Promise.all([buy(), buy()]);
    expect([first, second]).toEqual([undefined, { errorCode: 'paying', errorMsg: '请勿重复支付' }]);
    expect(send).toHaveBeenCalledOnce();
  });

  it('makes the next try look first, with coins or through a channel, until the end is known', async () => {
    // The looks fail as well, so the end stays unknown. The second try may then look but not send,
    // which leaves one order for two tries.
    isBought.mockRejectedValue(networkError());
    expect([await buy(), await buy()]).toEqual([networkError(), networkError()]);
    expect(send).toHaveBeenCalledOnce();

    isBought.mockResolvedValue(true);
    const order = vi.fn();
    // This purchase brings a look of its own that says no, yet it ends in success and orders
    // nothing: what the earlier try left open is settled first.
    const result = await flow.throughChannel({ name: 'tip 1', isBought: () => Promise.resolve(false) }, { chargeWayIndex: 2, order });
    expect([result.status, order.mock.calls]).toEqual([PayStatus.success, []]);
    // With the earlier end settled, the same name can be bought anew and the order goes out.
    send.mockResolvedValue({ isSuccess: true });
    expect(await buy()).toEqual({ isSuccess: true });
  });

  it('lets the next try pay when nothing was bought; a refusal needs no look', async () => {
    isBought.mockResolvedValue(false);
    expect(await buy()).toEqual(networkError());
    // Counted after the first try, to separate its looks from those of the second.
    const looks = isBought.mock.calls.length;
    send.mockResolvedValue({ isSuccess: false, errorCode: '101', msg: '金币不足' });
    expect(await buy()).toMatchObject({ errorCode: '101', errorMsg: '金币不足' });
    // The single further look comes from the second try, which checks the open payment before it
    // sends. The refusal is a clear answer and adds none.
    expect([send.mock.calls.length, isBought.mock.calls.length]).toEqual([2, looks + 1]);
  });
});

describe('a payment page', () => {
  const payment = { chargeWayIndex: 2, order: () => Promise.resolve({ isSuccess: true, key: 'https://pay.test/1', id: 31 }) };

  it('is waited for; then the server is asked, and without its answer the payment is pending', async () => {
    // A redirect arrives as a rejection, though it means that the payment has moved to a page and
    // has not failed.
    pay.directPay.mockRejectedValue({ status: PayStatus.redirect, msg: '' });
    pay.checkPayStatus.mockRejectedValue(null);
    const end = flow.throughChannel({ name: 'tip 1', isBought }, payment);
    // A minute passes without a question to the server: the user's return ends the wait, not the
    // time.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(pay.checkPayStatus).not.toHaveBeenCalled();
    resume?.();
    await vi.advanceTimersByTimeAsync(1500);
    await expect(end).resolves.toMatchObject({ status: PayStatus.pending });
    // The server was asked once, about the id 31 that the order answered with, and the resume
    // listener is gone.
    expect([pay.checkPayStatus.mock.calls, resume]).toEqual([[[31]], undefined]);
  });

  // Closing the dialog without an answer keeps what is stored, so it can be asked about later.
  // Either button drops it, and just submit returns true.
  it.each([
    [undefined, false, 0],
    [{ type: 'close' }, false, 1],
    [{ type: 'submit' }, true, 1],
  ])('left without an end is asked about until there is an answer: %o', async (answer, again, dropped) => {
    alert.show.mockResolvedValue(answer);
    expect(await flow.askAboutPending(31)).toBe(again);
    expect(pay.removeCache).toHaveBeenCalledTimes(dropped);
  });
});
