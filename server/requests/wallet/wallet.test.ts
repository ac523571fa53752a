/*
 * Checks over real requests that money comes back when tips miss or their pick never arrives. Each
 * test starts a server of its own, buys through the API, moves the world's clock and compares
 * balances. Moving the clock books nothing by itself: the server settles before it handles a
 * request, so one has to follow before balances are read.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';

import { TEST_TIME } from '../../../scripts/test-clock.ts';
import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { UserCenterAnswer } from '../../../src/app/core/root/user-info.ts';
import type { LedgerAnswer } from '../../../src/app/wallet/money-types.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import { AMOUNT_OFF } from '../../world/coupons.ts';
import { tokenOf, type User } from '../../world/users.ts';

let standIn: RunningStandIn;
// A fixed seed and beginning keep the tips the same from run to run; the tests search for fitting
// ones and rely on finding them.
beforeEach(async () => void (standIn = await startStandIn({ seed: 7, begin: TEST_TIME })));
afterEach(() => standIn.close());

/**
 * Does not look at the status, so a refused request shows only in the checks that follow.
 */
const ask = async <T>(path: string, user: User): Promise<T> =>
  (await (await fetch(standIn.url + path, { headers: { vmoxToken: tokenOf(user) } })).json()) as T;

it('gives the coins back for what missed, and the expert his share of the rest', async () => {
  const { clock, tips, users, experts, wallet, buyers } = standIn.world;
  const expert = users.all.find(({ level, ableBalance }) => level === 2 && ableBalance > 0)!;
  const open = tips.recent(1).filter(tip => tips.stateOf(tip) === 0 && tip.amount > 0 && !tip.inAdvance);
  const own = open.find(tip => tip.expert === experts.byId(expert.memberId) && !tip.refundGold)!;
  const promised = open.filter(({ refundGold }) => refundGold);
  const reader = users.register({ coins: 1000 });
  for (const tip of [own, ...promised]) await ask(`/api/plan/pay/${tip.planNo}`, reader);
  // Taken as a number before the clock moves, since the expert is a live object whose balance will
  // grow.
  const { totalBalance } = expert;
  expect(await ask<UserCenterAnswer>('/api/uc/index', expert)).toMatchObject({ totalBalance });
  const spent = own.amount + promised.reduce((sum, { amount }) => sum + amount, 0);
  expect(reader.coins).toBe(1000 - spent);

  clock.forward(2 * DAY);
  // This request also triggers the settling, so it has to come before reader.coins is read again.
  const { memberGildoWallets: rows = [], addMoney } = await ask<LedgerAnswer>('/api/user/queryGildoWalletList/7/1', reader);
  const missed = promised.filter(tip => tips.resultOf(tip) === 1);
  // Some have to miss and some have to hit, or the refund below would prove too little.
  expect(missed.length).toBeGreaterThan(0);
  expect(missed.length).toBeLessThan(promised.length);
  const refund = missed.reduce((sum, { amount }) => sum + amount, 0);
  expect([reader.coins, addMoney]).toEqual([1000 - spent + refund, String(refund)]);
  expect(
    rows
      .filter(row => row.walletOpType === 2)
      .map(({ planNo }) => planNo)
      .sort(),
  ).toEqual(missed.map(({ planNo }) => planNo).sort());

  const share = wallet.ledger(expert, 'cash').find(({ planNo }) => planNo === own.planNo)!;
  expect(buyers.of(own).some(({ memberId }) => memberId === reader.memberId)).toBe(true);
  // Three tenths of the price for each buyer: 3 buyers at 38 would bring 34.2.
  expect(share.happenAmount).toBeCloseTo(buyers.of(own).length * own.amount * 0.3);
  // At least, because other tips of his may have been settled in the same two days.
  expect(expert.totalBalance).toBeGreaterThanOrEqual(totalBalance + share.happenAmount);
});

it('gives coins and coupon back for a tip sold in advance whose pick never came', async () => {
  const { clock, tips, users, coupons } = standIn.world;
  const tip = [...tips.recent(1), ...tips.recent(2)].find(one => one.inAdvance === 'never' && tips.adviceOf(one) === 1)!;
  const reader = users.register({ coins: 100 });
  const { id } = coupons.give(reader, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 5 });
  await ask(`/api/uc/plan/offer/pay?planNo=${tip.planNo}&feeId=${id}`, reader);
  // The coupon took 5 off the price and is no longer usable.
  expect([reader.coins, coupons.usable(reader)]).toEqual([100 - tip.amount + 5, []]);
  clock.forward(2 * DAY);
  // Asked only to let the server settle; the answer does not matter.
  await ask('/api/uc/index', reader);
  // The same coupon is back, its validity beginning anew: a precision of -5 allows a difference of
  // up to 50,000 milliseconds from the clock.
  expect([reader.coins, coupons.usable(reader)]).toMatchObject([100, [{ id, validStartTime: expect.closeTo(clock.now(), -5) as number }]]);
});
