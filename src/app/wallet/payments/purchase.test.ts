/*
 * Drives `Purchases` through in-memory ports on a fake clock. `shop` stands for the server's
 * books: `take` changes them and each ware's `look` reads them, so a test can let a payment
 * succeed while its answer gets lost. `questions` holds the payments whose end is open and lives
 * outside the instance, so a new `Purchases` over the same map acts like a restarted app. Tests
 * set the books, the open questions and the payment app's `answer`, run the timers and compare the
 * `End`.
 */
import { DAY } from '@app/core/dates/spans';
import { networkError } from '@app/core/http/api-error';

import { type PayResult, PayStatus } from './payment-types';
import { type Choice, type End, type Ports, Purchases, type Question, type Standing, type Ware } from './purchase';

const LOST = networkError();
const PAID: PayResult = { status: PayStatus.success, msg: '' };
const PAGE: PayResult = { status: PayStatus.redirect, msg: '支付跳转中...' };
/**
 * Without a `chargeWayIndex` a purchase goes through `take`; with one it goes through `order` and
 * then `open`.
 */
const coins: Choice = { price: 28 };
const channel: Choice = { price: 28, chargeWayIndex: 2 };

/** The books: what the user has, and whether the line holds. */
const shop = { has: false, orders: 0, price: 28, isDown: false };
/** The payment app or page answers with it. */
let answer: Promise<PayResult>;
let user: number;
let isHere: boolean;
/**
 * Set anew by each `comesBack`, so it brings back the user of the latest wait only.
 */
let isBack: () => void;
/**
 * Keyed by user id and ware name, as in "1 tip 1".
 */
const questions = new Map<string, Question>();
const take = vi.fn<() => Promise<object>>();
const order = vi.fn(() => Promise.resolve({ isSuccess: true, key: 'https://pay.test/1', id: 31 }));
/**
 * Reads `answer` when it is called: a payment already under way keeps the promise it got, and a
 * new value counts for the next one.
 */
const open = vi.fn(() => answer);
const later = vi.fn<(end: End) => void>();

const ports: Ports = {
  user: () => user,
  identify: () => Promise.resolve(),
  now: () => Date.now(),
  wait: ms => new Promise(resolve => setTimeout(resolve, ms)),
  questions: { get: key => questions.get(key), set: (key, one) => questions.set(key, one), remove: key => questions.delete(key) },
  open,
  isPaid: () => Promise.resolve(false),
  comesBack: () => {
    const end = new Promise<void>(resolve => (isBack = resolve));
    // The promise's executor has run by now, so `forget` is the resolver of this very wait and not
    // of an earlier one.
    return { end, forget: isBack };
  },
  busy: () => undefined,
};
let purchases: Purchases;

/**
 * Reads the books at each look and not when the ware is defined, so changes during a test are
 * seen. While the line is down, every look fails as lost.
 */
const stands = (what: () => Standing) => () => (shop.isDown ? Promise.reject(LOST) : Promise.resolve(what()));
const tip: Ware = { name: 'tip 1', price: 28, look: stands(() => ({ isHis: shop.has, price: shop.price })), take, order };
/**
 * Can't be owned for good, so its standing is the number of the last order: a payment shows as a
 * higher number than the one remembered.
 */
const membership: Ware = { name: 'membership', price: 28, again: true, look: stands(() => ({ lastOrder: shop.orders })), take, order };

async function buy(ware: Ware, choice: Choice, began?: number): Promise<End> {
  const end = purchases.buy(ware, choice, { isHere: () => isHere, began, later });
  // Runs the waits inside the purchase to their end. Tests that must act in the middle call
  // `purchases.buy` themselves and move the clock in steps.
  await vi.runAllTimersAsync();
  return end;
}
/** The server takes the money; what happens to its answer is another thing. */
const takes = (result: () => Promise<object> = () => Promise.resolve({ isSuccess: true })) =>
  take.mockImplementation(() => {
    // The books change before `result` runs, so even a rejected answer leaves the goods bought:
    // `has` is true and `orders` goes from 3 to 4.
    shop.has = true;
    shop.orders++;
    return result();
  });

beforeEach(() => {
  vi.useFakeTimers();
  // Clears the calls but keeps the implementations, so `order` and `open` go on working; `takes()`
  // below puts back the default of `take`, which tests replace.
  vi.clearAllMocks();
  questions.clear();
  Object.assign(shop, { has: false, orders: 3, price: 28, isDown: false });
  [user, isHere, answer] = [1, true, Promise.resolve(PAGE)];
  purchases = new Purchases(ports);
  takes();
});

describe.each([
  ['what can be owned', tip],
  ['what may be bought again', membership],
])('%s', (_, ware) => {
  it('is found after an answer that got lost, by its next try or in the next life of the app', async () => {
    takes(() => {
      // The line goes down with the payment itself, so looking for the goods fails as well and the
      // end stays unknown.
      shop.isDown = true;
      return Promise.reject(LOST);
    });
    expect(await buy(ware, coins)).toEqual({ is: 'unknown', error: LOST });
    expect(await buy(ware, coins)).toEqual({ is: 'unknown', error: LOST });
    shop.isDown = false;
    purchases = new Purchases(ports);
    // The open question belongs to user 1, so another user on the same phone is told nothing of
    // it.
    user = 2;
    expect(await purchases.find(ware)).toBeUndefined();
    user = 1;
    expect(await buy(ware, channel)).toMatchObject({ is: 'paid', when: 'later' });
    // One payment for three tries: neither the second tap nor the one through a channel paid
    // again, and the question is gone once answered.
    expect([take.mock.calls.length, order.mock.calls.length, questions.size]).toEqual([1, 0, 0]);
  });

  it('is told of once when its page looks for it while the user taps again', async () => {
    // The question remembers order 3. The `take` below stands for the payment that got through and
    // makes it 4, which is also the one call that `take` may show at the end.
    questions.set(`1 ${ware.name}`, { at: Date.now(), since: 3 });
    void take();
    const found = purchases.find(ware);
    const tapped = buy(ware, coins);
    const ends = await Promise.all([found, tapped]);
    expect(ends.filter(end => end?.is === 'paid' && end.when === 'later')).toHaveLength(1);
    expect(take).toHaveBeenCalledOnce();
  });

  it('is not paid again by a tap that comes before the news can be read', async () => {
    questions.set(`1 ${ware.name}`, { at: Date.now(), since: 3 });
    void take();
    expect(await Promise.all([purchases.find(ware), purchases.find(ware)])).toMatchObject([{ when: 'later' }, { when: 'before' }]);
    // The clock hasn't moved since the news was told, so this tap can't be meant as a new
    // purchase, not even of a membership.
    expect(await buy(ware, coins)).toMatchObject({ is: 'paid', when: 'before' });
    expect([take.mock.calls.length, questions.size]).toEqual([1, 0]);
  });

  it('is not paid again on a sheet that was opened before the news', async () => {
    questions.set(`1 ${ware.name}`, { at: Date.now(), since: 3 });
    void take();
    // The sheet opens before the news. Passing its time along makes the tap count as older than
    // the news, though ten seconds go by in between.
    const began = Date.now();
    expect(await purchases.find(ware)).toMatchObject({ when: 'later' });
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await buy(ware, coins, began)).toMatchObject({ when: 'before' });
    expect(take).toHaveBeenCalledOnce();
    // Who has read them means another one.
    expect(await buy(ware, coins)).toMatchObject({ when: ware.again ? 'now' : 'before' });
  });

  it('is paid by the next try when the first one never arrived', async () => {
    // Rejects without touching the books, so the next try finds nothing bought and may pay.
    take.mockRejectedValueOnce(LOST);
    expect(await buy(ware, coins)).toEqual({ is: 'unknown', error: LOST });
    expect(await buy(ware, coins)).toMatchObject({ is: 'paid', when: 'now' });
  });

  it('is not paid for who leaves while the server may still be at work on his first try', async () => {
    take.mockRejectedValueOnce(LOST);
    await buy(ware, coins);
    const again = buy(ware, coins);
    // Set while the second try is still on its way, before its waits have run: it has to notice
    // that the user is gone before it pays.
    isHere = false;
    expect(await again).toEqual({ is: 'givenUp' });
    expect(take).toHaveBeenCalledOnce();
  });

  it('is found when the user comes back from a payment page, or at his next visit when he has left', async () => {
    const first = purchases.buy(ware, channel, { isHere: () => isHere });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(open).toHaveBeenCalledOnce();
    takes();
    // The payment goes through while the page is open. As the user has left the screen by the time
    // he returns, the purchase ends as unknown and the next `find` brings the news.
    void take();
    isHere = false;
    isBack();
    await vi.runAllTimersAsync();
    expect(await first).toEqual({ is: 'unknown' });
    expect(await purchases.find(ware)).toMatchObject({ is: 'paid', when: 'later' });
  });
});

it('never sells what the user has already, and never at another price than he saw', async () => {
  shop.price = 30;
  expect(await buy(tip, coins)).toMatchObject({ is: 'refused', error: { errorCode: 'outdated' } });
  // The price is still 30 here, so owning the tip is checked before the price: he hears that he
  // has it, not that the offer is outdated.
  shop.has = true;
  expect(await buy(tip, coins)).toMatchObject({ is: 'paid', when: 'before' });
  expect(take).not.toHaveBeenCalled();
});

it.each([
  ['is lost before what can be owned', tip, LOST, false, 'paid'],
  ['is refused after a payment that got lost', tip, { errorCode: 'no_data' }, true, 'paid'],
  ['leaves open whether it is paid for', membership, { errorCode: 'no_data' }, true, 'unknown'],
])('a question that %s', async (_, ware, error, isOpen, is) => {
  if (isOpen) questions.set(`1 ${ware.name}`, { at: Date.now(), since: 3 });
  // Only the first look fails; later ones fall through to the ware's own.
  const look = vi.fn(ware.look).mockRejectedValueOnce(error);
  expect(await buy({ ...ware, look }, coins)).toMatchObject({ is });
});

it.each([true, false])('takes nothing bought since then for a payment of long ago (through a channel: %s)', async ordered => {
  // The books stand at order 3 and the question at 2, which would look like a payment that
  // arrived. After two days the newer order is no longer credited to it, and the next tap pays.
  questions.set('1 membership', { at: Date.now() - 2 * DAY, since: 2, ordered });
  expect(await purchases.find(membership)).toBeUndefined();
  expect(await buy(membership, coins)).toMatchObject({ is: 'paid', when: 'now' });
});

it('opens no payment page above the page that came next', async () => {
  order.mockImplementationOnce(() => {
    // The user leaves while the order is being made. No page may open then, and no question may
    // stay behind for an order he never got to pay.
    isHere = false;
    return Promise.resolve({ isSuccess: true, key: 'https://pay.test/1', id: 31 });
  });
  expect(await buy(tip, channel)).toEqual({ is: 'givenUp' });
  expect([open.mock.calls.length, questions.size]).toEqual([0, 0]);
});

it('asks nobody later about a payment that its app reported as failed', async () => {
  answer = Promise.resolve({ status: PayStatus.error, msg: '请先安装微信后充值' });
  expect(await buy(tip, channel)).toMatchObject({ is: 'refused', status: PayStatus.error });
  expect(await purchases.find(tip)).toBeUndefined();
  // It may have been paid all the same.
  shop.has = true;
  // The report of a failure isn't the last word: once the books show the tip, it is still told as
  // news.
  expect(await purchases.find(tip)).toMatchObject({ is: 'paid', when: 'later' });
});

it('stops waiting for a payment app that stays silent; what it says later still counts', async () => {
  // Hands the resolver to the test, which decides when the payment app speaks.
  let say: (result: PayResult) => void = () => undefined;
  answer = new Promise(resolve => (say = resolve));
  const end = purchases.buy(tip, channel, { isHere: () => isHere, later });
  await vi.advanceTimersByTimeAsync(60_000);
  // A second tap doesn't pay, and tells that he is back.
  expect(await purchases.buy(tip, channel, { isHere: () => isHere })).toMatchObject({ error: { errorCode: 'paying' } });
  // Coming back ends the wait without an answer, so the purchase is unknown for now. The late
  // `PAID` then reaches the caller through `later`, as the promise has long been settled.
  isBack();
  await vi.runAllTimersAsync();
  expect(await end).toEqual({ is: 'unknown' });
  say(PAID);
  await vi.runAllTimersAsync();
  expect(later).toHaveBeenCalledWith(expect.objectContaining({ is: 'paid', when: 'now' }));
});

it.each([
  ['refused', coins],
  ['given up', channel],
])('asks once more about an order that was left open when what he pays instead is %s', async (_, choice) => {
  questions.set('1 tip 1', { at: Date.now(), since: 3, ordered: true });
  take.mockRejectedValueOnce({ errorCode: 'busy' });
  answer = Promise.resolve({ status: PayStatus.cancel, msg: '您已取消支付' });
  // `anyway` lets him pay although an earlier order is open. When that new payment comes to
  // nothing, the earlier question must have survived it, so the next tap without `anyway` is told
  // of it again.
  const end = purchases.buy(tip, choice, { isHere: () => isHere, anyway: true });
  await vi.runAllTimersAsync();
  expect((await end).is).not.toBe('paid');
  expect(await buy(tip, coins)).toEqual({ is: 'unknown', earlier: true });
});

it('keeps the order that is being paid when the payment app gives up an earlier one late', async () => {
  let say: (result: PayResult) => void = () => undefined;
  answer = new Promise(resolve => (say = resolve));
  const first = purchases.buy(tip, channel, { isHere: () => isHere, later });
  await vi.runAllTimersAsync();
  isBack();
  await vi.runAllTimersAsync();
  await first;
  answer = Promise.resolve(PAGE);
  // He may have paid it: first he is asked.
  expect(await buy(tip, channel)).toEqual({ is: 'unknown', earlier: true });
  // Drops the question about the first order, so the next tap may pay without `anyway`.
  purchases.forget(tip);
  void purchases.buy(tip, channel, { isHere: () => isHere });
  await vi.advanceTimersByTimeAsync(60_000);
  // Belongs to the first order, which was forgotten. The one question left is that of the second
  // order; if the late cancel removed it, a payment made on the open page would never be looked
  // for.
  say({ status: PayStatus.cancel, msg: '您已取消支付' });
  await vi.runAllTimersAsync();
  expect([questions.size, later.mock.calls.length]).toEqual([1, 0]);
});
