import { afterAll, beforeAll, expect, it } from 'vitest';

import type { PlanInfo, PlanPage } from '../../../src/app/tips/data/plan-info.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import type { Tip } from '../../world/tips.ts';
import { tokenOf, type User } from '../../world/users.ts';

/**
 * Assigned before the first test, so it may be read inside tests and helpers but not while the
 * file is loading.
 */
let standIn: RunningStandIn;
// The fixed seed belongs to the tests: `onSale` and the searches below rely on fitting tips and
// users existing in that world.
beforeAll(async () => void (standIn = await startStandIn({ seed: 3 })));
afterAll(() => standIn.close());

/**
 * A body makes the request a POST, otherwise it is a GET. The HTTP status isn't looked at, so
 * refusals come back as plain JSON for the test to compare.
 */
async function ask<T>(path: string, user?: User, body?: object): Promise<T> {
  const headers = { 'content-type': 'application/json', vmoxToken: user ? tokenOf(user) : '' };
  const answer = await fetch(standIn.url + path, body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers });
  return (await answer.json()) as T;
}

/**
 * Searches sport 1 before sport 2 and takes the first priced tip that has not begun and isn't
 * given in advance. The `!` hides a failed search, which then shows up as an error on the first
 * property read.
 */
const onSale = (fits: (tip: Tip) => boolean): Tip => {
  const { tips } = standIn.world;
  return [...tips.recent(1), ...tips.recent(2)].find(tip => tips.stateOf(tip) === 0 && tip.amount > 0 && !tip.inAdvance && fits(tip))!;
};
const look = (tip: Tip, user?: User): Promise<PlanInfo> => ask(`/api/plan/look/${tip.planNo}`, user);

it('sends the pick and the reason only to those who paid, and takes the coins once', async () => {
  const tip = onSale(({ reason }) => reason !== '');
  // Five coins more than the price make a second charge visible: a tip for 38 starts from 43, and
  // both payments must leave 5.
  const user = standIn.world.users.register({ coins: tip.amount + 5 });
  const closed = await look(tip, user);
  expect([closed.isLooked, closed.reason, closed.raceMatchList?.[0]?.playList]).toEqual([false, undefined, undefined]);

  await ask(`/api/plan/pay/${tip.planNo}`, user);
  expect(await ask(`/api/plan/pay/${tip.planNo}`, user)).toEqual({ success: 1, model: { ableBalance: 5 } });
  const open = await look(tip, user);
  expect([open.isLooked, open.reason, open.raceMatchList?.[0]?.playList?.length]).toEqual([true, tip.reason, 1]);
  // Someone without a token still sees no reason after another user has paid.
  expect((await look(tip)).reason).toBeUndefined();
  const looked = await ask<PlanPage>('/api/plan/queryMyLookedPlan/1', user, { searchIndex: 0, dateIndex: 7 });
  expect(looked.dataList?.map(({ planNo }) => planNo)).toEqual([tip.planNo]);
});

it('refuses to sell for too few coins, for a coupon where the price comes back, and once the match has begun', async () => {
  const { users, tips, coupons } = standIn.world;
  const poor = users.register({ coins: 0 });
  const refund = onSale(({ refundGold }) => refundGold);
  // A valid coupon, so that the refusal below stems from the tip's refund and not from a missing
  // coupon.
  const coupon = coupons.give(poor, { couponType: 1, days: 3 });
  const over = tips.recent(1).find(tip => tips.stateOf(tip) === 2 && tip.amount > 0)!;
  expect(await ask(`/api/plan/pay/${refund.planNo}`, poor)).toMatchObject({ success: 0, errorCode: 'need_charge', ableBalance: 0 });
  expect(await ask(`/api/uc/plan/offer/pay?planNo=${refund.planNo}&feeId=${coupon.id}`, poor)).toMatchObject({ errorCode: 'no_offer' });
  // The user has no coins either, so this also fixes that a begun match is reported ahead of the
  // empty balance.
  expect(await ask(`/api/plan/pay/${over.planNo}`, poor)).toMatchObject({ errorCode: 'closed' });
});

it('counts in the score list what the hall sells', () => {
  const { sports, tips } = standIn.world;
  const tip = onSale(() => true);
  // Matches are compared by identity, and a combination counts as soon as one of its picks is on
  // this match.
  const { match } = tip.picks[0]!;
  expect(sports.tipsOf(match).tips).toBe(tips.recent(match.sport).filter(({ picks }) => picks.some(pick => pick.match === match)).length);
});

it('shows the buyers of a tip to its author alone', async () => {
  const { users, tips } = standIn.world;
  const author = users.all.find(({ level }) => level === 2)!;
  const tip = tips.recent(1).find(({ expert }) => expert.id === author.memberId)!;
  // This route takes the plan id, unlike looking and paying, which take the plan number.
  const { planId } = await look(tip);
  expect(await ask(`/api/plan/pagePlanLooker/${planId}/1`, users.all[0])).toMatchObject({ errorCode: 'no_right' });
  expect(await ask(`/api/plan/pagePlanLooker/${planId}/1`, author)).toHaveProperty('totalCount');
});
