/*
 * Gives a logged-in user one coupon for a free tip; who had theirs is kept in memory, per call of
 * `activities`.
 */
import type { StandIn } from '../stand-in.ts';
import { FREE } from '../world/coupons.ts';
import { loggedIn } from './logged-in.ts';

export function activities(server: StandIn): void {
  const { coupons, tips } = server.world;
  /** Users who had their coupon for a free tip: one each. */
  const joined = new Set<number>();

  server.get('/api/hd/plan/coupon/join', ask => {
    const user = loggedIn(server, ask);
    if (!tips.couponForFree) return { isSuccess: false, errorCode: '104' };
    if (joined.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    // Marked after both refusals, so a refused request does not use up the one coupon.
    joined.add(user.memberId);
    const coupon = coupons.give(user, { couponType: FREE, useCondition: 18, days: 3, originTypeDesc: '看免费推荐' });
    return { isSuccess: true, coupon: ['免费券', 18, coupon.useConditionStr], confirmDesc: '可免费查看一篇专家推荐' };
  });
}
