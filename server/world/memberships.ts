/*
 * Keeps the membership orders of each user and derives from them whether and until when he is a
 * member. Orders are chained newest first, each new one beginning where the latest ends or now.
 * `buy` and `try` both go through `#add`, which puts the order in front and renews `user.vipInfo`.
 * Time alone can end a membership, so `record` brings the state up to date whenever it is read.
 */
import { DAY, HOUR } from '../../src/app/core/dates/spans.ts';
import type { VipInfo } from '../../src/app/core/root/user-info.ts';
import type { VipOrderRecord, VipPackage } from '../../src/app/vip/vip-types.ts';
import type { Clock } from './clock.ts';
import type { User, Users } from './users.ts';

/** The membership on sale. */
const LEVEL = 7;
const NAME = 'Velqo会员';
export const TRIAL_DAYS = 7;

export const VIP_PACKAGES: VipPackage[] = [
  { id: 701, month: 1, price: 30, shortDesc: '约1元/天', featuresDo: { firstDiscount: true, discount: 8 } },
  { id: 703, month: 3, price: 78, originalPrice: 90 },
  { id: 712, month: 12, price: 198, originalPrice: 360, cornerMark: '推荐', featuresDo: { selected: true } },
];

type Order = VipOrderRecord & { startTime: number; endTime: number };

/** Who is a member until when, and the orders that made it so. `vipInfo` of a user is kept in step with them. */
export class Memberships {
  /** Who had the free trial. */
  readonly tried = new Set<number>();
  readonly #clock: Clock;
  /** The newest first. */
  readonly #orders = new Map<number, Order[]>();

  constructor(clock: Clock, users: Users) {
    this.#clock = clock;
    // Sample users come with a `vipInfo` but no orders, so theirs are worked out backwards from
    // it.
    for (const user of users.all) {
      if (user.vipInfo) this.#orders.set(user.memberId, pastOrders(user.vipInfo));
    }
  }

  /** The record as every answer carries it. */
  record(user: User): VipInfo | undefined {
    if (!user.vipInfo) return undefined;
    const now = this.#clock.now();
    const orders = this.#orders.get(user.memberId) ?? [];
    const [latest] = orders;
    if (latest) {
      // The start is that of the newest period already begun, the end that of the last one
      // ordered. With a month running until 10 May and a renewal from then on, a look in April
      // gives the start of the first and the end of the second.
      const { startTime } = orders.find(order => order.startTime <= now) ?? latest;
      // 2 is run out, 1 a trial and 0 a paid membership.
      const vipStatus = latest.endTime <= now ? 2 : user.vipInfo.vipStatus === 1 ? 1 : 0;
      Object.assign(user.vipInfo, { vipStatus, startTime, endTime: latest.endTime, orderCount: orders.length });
    }
    // A copy, with `needRenew` also true once the end has passed.
    return { ...user.vipInfo, icon: user.icon, nickName: user.nickName || user.account, needRenew: user.vipInfo.endTime - now < 30 * DAY };
  }

  /** Now; a trial counts. */
  isMember(user: User | undefined): boolean {
    // Asks through `record`, as the status stored in `vipInfo` may be out of date.
    const record = user && this.record(user);
    return !!record && record.vipStatus !== 2;
  }

  /** A renewal begins where the period before ends. */
  buy(user: User, { month }: VipPackage): void {
    const from = this.#begin(user);
    const end = new Date(from);
    // Calendar months rather than days: three months from 10 March end on 10 June.
    end.setMonth(end.getMonth() + month);
    this.#add(user, { month, startTime: from, endTime: end.getTime() }, 0);
  }

  try(user: User): void {
    this.tried.add(user.memberId);
    const from = this.#begin(user);
    this.#add(user, { startTime: from, endTime: from + TRIAL_DAYS * DAY }, 1);
  }

  /** With the states of today. */
  orders(user: User): VipOrderRecord[] {
    const now = this.#clock.now();
    return (this.#orders.get(user.memberId) ?? []).map(order => ({
      ...order,
      status: order.endTime <= now ? 3 : order.startTime > now ? 1 : 2,
    }));
  }

  get count(): number {
    return 48_210 + this.#orders.size;
  }

  #begin(user: User): number {
    // The first order has the latest end because periods are chained. For someone whose membership
    // has lapsed, now is later and wins.
    return Math.max(this.#clock.now(), this.#orders.get(user.memberId)?.[0]?.endTime ?? 0);
  }

  #add(user: User, period: Pick<Order, 'month' | 'startTime' | 'endTime'>, vipStatus: 0 | 1): void {
    const orders = this.#orders.get(user.memberId) ?? [];
    const vipMemberId = user.memberId - 91_000;
    this.#orders.set(user.memberId, [{ vipOrderName: NAME, status: 2, createTime: this.#clock.now(), ...period }, ...orders]);
    // What `vipInfo` held before beats the defaults, and the new period beats both. `record` then
    // sets the start in force and counts the orders.
    user.vipInfo = { orderCount: 0, vipMemberLevel: LEVEL, vipMemberId, ...user.vipInfo, ...period, vipStatus };
    this.record(user);
  }
}

/** Each ran out some days before the next was ordered. */
function pastOrders({ orderCount, startTime, endTime }: { orderCount: number; startTime: number; endTime: number }): Order[] {
  return Array.from({ length: orderCount }, (_, i) => {
    // Order 0 is the newest and keeps the given period; each one before it lies 34 days earlier.
    const shift = i * 34 * DAY;
    const start = startTime - shift;
    return { vipOrderName: NAME, status: 3, month: 1, createTime: start - HOUR / 60, startTime: start, endTime: endTime - shift };
  });
}
