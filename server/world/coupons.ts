import { DAY } from '../../src/app/core/dates/spans.ts';
import type { CouponInfo } from '../../src/app/wallet/coupons/coupon-types.ts';
import type { Clock } from './clock.ts';
import type { User, Users } from './users.ts';

/** Kinds of coupons, and what they pay for. */
export const FREE = 1;
export const AMOUNT_OFF = 2;
export const TOP_UP_GIFT = 3;
export const CATEGORY = { tips: 0, vip: 2, models: 3, windMarks: 4 } as const;

export const UNUSED = 1;
const USED = 2;
const IN_USE = 3;
const EXPIRED = -2;

type NewCoupon = Pick<CouponInfo, 'couponType'> & Partial<CouponInfo> & { days: number };

/** Everyone's coupons. */
export class Coupons {
  /** Discount cards by their owner: uses left, and the tenths of the price that remain to be paid. */
  readonly cards = new Map<number, { id: number; left: number; worth: number }>();
  readonly #clock: Clock;
  readonly #owned = new Map<number, CouponInfo[]>();
  /** Which one paid for a tip, by user and tip. */
  readonly #usedFor = new Map<string, number>();
  readonly #welcomed = new Set<User>();
  #lastId = 5000;

  constructor(clock: Clock, users: Users) {
    this.#clock = clock;
    const createTime = clock.now() - 10 * DAY;
    const [reader, member] = users.all;
    if (reader) SAMPLES.forEach(sample => this.give(reader, { ...sample, createTime }));
    if (member) this.cards.set(member.memberId, { id: 9001, left: 3, worth: 8 });
    if (member) SAMPLES.slice(0, 2).forEach(sample => this.give(member, { ...sample, createTime }));
  }

  /** Valid from now on for some days. */
  give(user: User, { days, ...fields }: NewCoupon): CouponInfo {
    const now = this.#clock.now();
    const coupon: CouponInfo = {
      id: ++this.#lastId,
      category: CATEGORY.tips,
      useConditionStr: conditionOf(fields),
      validStartTime: fields.createTime ?? now,
      validEndTime: now + days * DAY,
      createTime: now,
      originType: 1,
      originTypeDesc: '平台赠送',
      ruleList: [fields.couponType === TOP_UP_GIFT ? '购买金币时可用' : '适用于全部专家的推荐和解读'],
      couponStatus: UNUSED,
      ...fields,
    };
    this.#owned.set(user.memberId, [...this.all(user), coupon]);
    return coupon;
  }

  /** Once for each new account, as soon as it has a phone. */
  welcome(user: User): void {
    if (this.#welcomed.has(user)) return;
    this.#welcomed.add(user);
    this.give(user, { couponType: AMOUNT_OFF, worth: 10, useCondition: 28, days: 7, originTypeDesc: '新人优惠券' });
  }

  all(user: User): CouponInfo[] {
    const now = this.#clock.now();
    const owned = this.#owned.get(user.memberId) ?? [];
    return owned.map(coupon => {
      const spent = coupon.couponStatus === USED || coupon.couponStatus === IN_USE;
      const status = spent ? coupon.couponStatus : coupon.validEndTime < now ? EXPIRED : UNUSED;
      return { ...coupon, couponStatus: status, realCouponStatus: status };
    });
  }

  usable(user: User): CouponInfo[] {
    return this.all(user).filter(({ couponStatus }) => couponStatus === UNUSED);
  }

  /** In the order in which the app tries them: by kind, then by what ends first. */
  split(user: User, amount: number, category: number): { ableList: CouponInfo[]; disableList: CouponInfo[] } {
    const coupons = this.usable(user)
      .filter(coupon => coupon.couponType !== TOP_UP_GIFT && coupon.category === category)
      .sort((a, b) => a.couponType - b.couponType || a.validEndTime - b.validEndTime);
    const fits = (coupon: CouponInfo): boolean => fitsAmount(coupon, amount);
    return { ableList: coupons.filter(fits), disableList: coupons.filter(coupon => !fits(coupon)) };
  }

  /** The coupon when the user can spend it on this amount. */
  find(user: User, id: unknown, amount: number): CouponInfo | undefined {
    return this.usable(user).find(coupon => String(coupon.id) === String(id) && fitsAmount(coupon, amount));
  }

  /** For a tip that may yet be called off it only stays in use. */
  use(user: User, { id }: CouponInfo, planNo?: number, isSure = true): void {
    if (planNo) this.#usedFor.set(`${user.memberId} ${planNo}`, id);
    this.#change(user, id, { couponStatus: isSure ? USED : IN_USE });
  }

  /** The tip is settled, or called off: then its coupon comes back, for as long as it was valid at first. */
  settle(user: User, planNo: number, comesBack: boolean): void {
    const id = this.#usedFor.get(`${user.memberId} ${planNo}`);
    const coupon = this.all(user).find(one => one.id === id);
    if (!coupon) return;
    const now = this.#clock.now();
    const validEndTime = now + coupon.validEndTime - coupon.validStartTime;
    this.#change(user, coupon.id, comesBack ? { couponStatus: UNUSED, validStartTime: now, validEndTime } : { couponStatus: USED });
  }

  #change(user: User, id: number, fields: Partial<CouponInfo>): void {
    this.#owned.set(
      user.memberId,
      this.all(user).map(coupon => (coupon.id === id ? { ...coupon, ...fields } : coupon)),
    );
  }
}

function fitsAmount({ couponType, useCondition = 0 }: CouponInfo, amount: number): boolean {
  return !useCondition || !amount || (couponType === FREE ? amount <= useCondition : amount >= useCondition);
}

function conditionOf({ couponType, useCondition = 0 }: Partial<CouponInfo>): string {
  if (!useCondition) return '无门槛';
  return couponType === FREE ? `${useCondition}金币以内可用` : `满${useCondition}金币可用`;
}

const SAMPLES: NewCoupon[] = [
  { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 2 },
  { couponType: TOP_UP_GIFT, worth: 10, useCondition: 100, days: 12, onlyExpertId: 0 },
  { couponType: FREE, useCondition: 18, days: 6 },
  {
    couponType: AMOUNT_OFF,
    worth: 12,
    useCondition: 50,
    days: 20,
    ruleList: ['仅限等级为官方的专家', '不可与折扣卡同时使用'],
    onlyExpertLevel: 2,
  },
  { couponType: TOP_UP_GIFT, worth: 30, useCondition: 200, days: 5, onlyExpertId: 0, originTypeDesc: '周末充值活动' },
  { couponType: AMOUNT_OFF, worth: 20, useCondition: 100, days: 9, category: CATEGORY.vip, ruleList: ['开通会员时可用'] },
  { couponType: AMOUNT_OFF, worth: 6, useCondition: 18, days: 9, category: CATEGORY.models, ruleList: ['解锁数据模型时可用'] },
  { couponType: FREE, useCondition: 20, days: 1, category: CATEGORY.windMarks, ruleList: ['解锁风向标时可用'] },
  { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: -3 },
  { couponType: AMOUNT_OFF, worth: 8, useCondition: 60, days: 4, couponStatus: USED },
  { couponType: TOP_UP_GIFT, worth: 5, useCondition: 50, days: -1, couponStatus: USED, onlyExpertId: 0 },
];
