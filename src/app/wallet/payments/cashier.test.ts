/*
 * Checks what Cashier does once a purchase has ended: what the user is told, whether the pay sheet
 * closes and whether the page is loaded anew. Purchases is cut short by spies that return a ready
 * end, while overlays, navigation and the sheet are mocks whose calls are counted. Those counts
 * add up within one test, so a second tell also reports the calls of the first. The last tests
 * turn to sell, where taps and purses race and an open sheet may be overtaken.
 */
import { TestBed } from '@angular/core/testing';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';

import { CouponService } from '../coupons/coupon-service';
import type { CoinPayRequest } from '../pay-sheet/coin-pay-confirm';
import { Cashier } from './cashier';
import { PayStatus } from './payment-types';
import { type Choice, type End, Purchases } from './purchase';
import type { Purse, Sale } from './sale';
import type { Sold } from './told';

const alert = { msg: vi.fn(), ask: vi.fn(), createModal: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() };
/**
 * The inner function reads isHere when it is called, so a test can move the user to another page
 * after the purchase began.
 */
const nav = { push: vi.fn(), onThisPage: () => () => isHere };
const [renew, screen, close, renewSheet, lacks] = [vi.fn(), vi.fn(), vi.fn(), vi.fn(), vi.fn()];
const sheet = { close, lacks, renew: renewSheet };
let isHere: boolean;

/** What the user is told when a purchase ends so, and whether the sheet goes and the page is loaded anew. */
async function tell(sold: Sold, end: End, choice: Choice = { price: 8 }, again = false): Promise<unknown[]> {
  // No payment runs: buy resolves to the given end at once, and what follows is Cashier's own
  // telling.
  vi.spyOn(Purchases.prototype, 'buy').mockResolvedValue(end);
  const sale: Sale = { sold, again, name: 'one', look: () => Promise.resolve({}), renew, screen, title: '必发倾向' };
  await TestBed.inject(Cashier).pay(sale, choice, { sheet });
  // Messages come first, then the screen, then questions, whatever their real order was. That is
  // why a question put before a message stands behind it in the table.
  const told = [...alert.msg.mock.calls.map(([text]) => text as string), ...(screen.mock.calls.length ? ['screen'] : [])];
  // Six characters are enough to know a question by, and keep the table free of its full wording.
  const asked = alert.ask.mock.calls.map(([text]) => (text as string).slice(0, 6));
  return [[...told, ...asked].join(), close.mock.calls.length > 0, renew.mock.calls.length > 0];
}

const refusal = (errorCode: string): End & { is: 'refused' } => ({ is: 'refused', error: { errorCode, errorMsg: '已停售' } });
/**
 * A status marks a refusal by the payment channel; without one the server itself said no, and
 * Cashier takes another branch.
 */
const byChannel = (status: 2 | 5): End => ({ is: 'refused', error: { errorCode: 'channel', errorMsg: '银行系统维护' }, status });
const [CHANNEL_ERROR, NO_SUPPORT] = [PayStatus.error, PayStatus.noSupport];

beforeEach(() => {
  vi.resetAllMocks();
  // By default the user agrees to what he is asked. It has to follow the reset, which clears the
  // answers of all mocks.
  alert.ask.mockResolvedValue(true);
  isHere = true;
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: NavService, useValue: nav },
      { provide: CouponService, useValue: { refreshCouponList: () => Promise.resolve([]) } },
    ],
  });
});

it.each<[string, Sold, End, told: string, closes: boolean, renews: boolean]>([
  ['a line', 'special1', { is: 'paid', when: 'now' }, '恭喜您成功订阅必发倾向', true, true],
  ['a screen', 'setMeal', { is: 'paid', when: 'now' }, 'screen', true, true],
  ['that an earlier order has arrived', 'setMeal', { is: 'paid', when: 'later' }, '您之前的订单已支付成功,screen', true, true],
  ['no news of what he had', 'jd', { is: 'paid', when: 'before' }, '', true, true],
  ["the server's words", 'jd', refusal('closed'), '已停售', true, true],
  ['a page in their place', 'tj', refusal('closed'), 'screen', true, true],
  ['nothing beside the login popup', 'tj', refusal('no_login'), '', false, false],
  ['a new price', 'vip', refusal('outdated'), '已停售', true, true],
  ['the way to coins', 'vip', refusal('101'), '本次订单因余', true, true],
  ["the channel's words", 'tj', byChannel(CHANNEL_ERROR), '银行系统维护', false, false],
  ['words of its own', 'special2', byChannel(CHANNEL_ERROR), '解锁风向标失败!', false, false],
  ['nothing', 'special2', byChannel(NO_SUPPORT), '', false, false],
  ['what he did', 'tj', { is: 'givenUp', msg: '您已取消支付' }, '您已取消支付', false, false],
  ['nothing he knows', 'windMark', { is: 'givenUp', msg: '您已取消支付' }, '', false, false],
  ['a question, and that it is still open', 'windMark', { is: 'unknown' }, '暂未查到支付结果，请稍后再试,支付结果查询', false, true],
  [
    'that nobody answered, and leaves all as it is',
    'special2',
    { is: 'unknown', error: refusal('network_error').error },
    '已停售',
    false,
    false,
  ],
])('tells %s', async (_, sold, end, told, closes, renews) => {
  expect(await tell(sold, end)).toEqual([told, closes, renews]);
});

// The same refusal closes the sheet in the table above, where the sale has no again. Here again is
// true, so the sheet stays though the page is loaded anew.
it('keeps the sheet of what stays on sale: another channel may do', async () => {
  expect(await tell('vip', refusal('closed'), { price: 8, chargeWayIndex: 4 }, true)).toEqual(['已停售', false, true]);
});

// Code 101 normally leads to the offer of coins, but a withdrawal is excepted and gets the plain
// words of the refusal.
it('offers no coins to who draws cash', async () => {
  expect(await tell('withdrawal', refusal('101'), undefined, true)).toEqual(['已停售', false, true]);
});

// A look made through find carries no choice, and by that Cashier knows to stop before it loads
// the page.
it('leaves the page alone that looks for a payment in vain: loaded anew it would look again, for ever', async () => {
  vi.spyOn(Purchases.prototype, 'find').mockResolvedValue({ is: 'unknown' });
  await TestBed.inject(Cashier).find({ sold: 'vip', name: 'membership', look: () => Promise.resolve({}), renew });
  expect(renew).not.toHaveBeenCalled();
});

it('loads what is paid until the screen shows it: an answer may get lost, or come from a server that does not know yet', async () => {
  // Just setTimeout is faked, so the pauses between two loads pass at once while promises and the
  // clock stay real.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // One load fails, one succeeds without showing the ware as his, and the third shows it: three
  // calls, and then no more.
  renew.mockRejectedValueOnce(refusal('network_error').error).mockResolvedValueOnce(false).mockResolvedValue(true);
  // Not awaited yet, since it cannot end before the timers below have run.
  const told = tell('jd', { is: 'paid', when: 'now' });
  await vi.runAllTimersAsync();
  await told;
  vi.useRealTimers();
  expect(renew).toHaveBeenCalledTimes(3);
});

// Off the page the open question is left out, yet the data is still renewed. The success message
// does not depend on the page.
it('asks nothing above the page that came next, but tells of what was paid', async () => {
  isHere = false;
  expect(await tell('windMark', { is: 'unknown' })).toEqual(['', false, true]);
  expect(await tell('windMark', { is: 'paid', when: 'now' })).toEqual(['恭喜您解锁成功必发倾向', true, true]);
});

// Declining the manual refresh ends the telling before the further look and the renewal.
it('loads nothing anew for who knows enough of a payment that has no end yet', async () => {
  alert.ask.mockResolvedValue(false);
  expect(await tell('windMark', { is: 'unknown' })).toEqual(['支付结果查询', false, false]);
});

// The answer names 12 coins as ableBalance and no balance, so 12 is what the sheet is given. As
// lacks says true, the sheet takes over: nothing closes, nothing is renewed and no page is pushed.
it('lets the sheet offer other ways to pay when the coins that a server speaks of do not suffice', async () => {
  const short: End = { is: 'refused', error: { ...refusal('need_charge').error, ableBalance: 12 } };
  lacks.mockResolvedValueOnce(true);
  expect([await tell('tj', short), lacks.mock.lastCall, nav.push.mock.calls.length]).toEqual([['', false, false], [12], 0]);
  // Without any he learns that coins are missing.
  alert.createModal.mockResolvedValue('charge');
  // The one prepared answer of lacks is used up, so the sheet now closes, the page is renewed, and
  // the choice of charge in the popup leads to the page for buying coins.
  expect([await tell('tj', short), nav.push.mock.lastCall?.[0]]).toEqual([['', true, true], 'ChargePage']);
});

// An offerId with a payType other than the activity means that the coupon alone may be at fault,
// so the refusal does not close the sheet at once.
it('lets the sheet offer what is left when a coupon is refused, unless the page shows the ware as his by now', async () => {
  const coupon = { price: 8, offerId: 3, payType: 3 };
  // The renewal did not report the ware as his, so the sheet stays and is renewed once itself.
  expect([await tell('tj', refusal('no_offer'), coupon), renewSheet.mock.calls.length]).toEqual([['已停售', false, true], 1]);
  renew.mockResolvedValue(true);
  // Now the page shows it as his and the sheet closes instead. The words appear twice because
  // calls add up, and the sheet's renewals stay at 1.
  expect([await tell('tj', refusal('no_offer'), coupon), renewSheet.mock.calls.length]).toEqual([['已停售,已停售', true, true], 1]);
});

// The purse of the first tap arrives sooner, but by then the second tap has replaced what is
// wanted, so the first is dropped without a sheet.
it('opens the sheet of what was tapped last, whichever answer comes first', async () => {
  const sell = (name: string, purse: Promise<Purse>): Promise<void> =>
    TestBed.inject(Cashier).sell(
      { sold: 'windMark', name, price: 8, look: () => Promise.resolve({}), renew },
      { text: '解锁该场比赛', purse: () => purse },
    );
  await Promise.all([
    sell('one', Promise.resolve({})),
    sell(
      'other',
      settled().then(() => ({})),
    ),
  ]);
  expect(alert.createModal.mock.calls.map(([, { request }]) => (request as CoinPayRequest).sale)).toMatchObject([{ name: 'other' }]);
});

// The sheet's promise never settles, so sell does not end and its offer stays among those that
// stand. The request is caught to watch isOver from outside.
it('takes the sheet away from what has become his on another road', async () => {
  let offered: CoinPayRequest | undefined;
  // It stands.
  alert.createModal.mockImplementation(
    (_, { request }: { request: CoinPayRequest }) => (offered = request) && new Promise(() => undefined),
  );
  const sale: Sale = { sold: 'tj', name: 'one', price: 8, look: () => Promise.resolve({}), renew };
  const cashier = TestBed.inject(Cashier);
  void cashier.sell(sale, { text: '', purse: () => Promise.resolve({}) });
  await settled();
  expect(offered?.isOver()).toBe(false);
  vi.spyOn(Purchases.prototype, 'buy').mockResolvedValue({ is: 'paid', when: 'now' });
  // A copy of the sale is paid, not the same object: offers are matched by name, so equal names
  // are what links a payment to an open sheet.
  await cashier.pay({ ...sale }, { price: 8 });
  expect(offered?.isOver()).toBe(true);
});
