import { fieldTypes } from '@app/core/http/typed-fields';
import type { EnumItem } from '@app/core/texts/enum-item';

type CouponKind = Omit<EnumItem, 'description'> & { readonly desc: string };

export const COUPON_TYPE = {
  all_free: { index: 1, desc: '全免券' },
  man_jian_quan: { index: 2, desc: '满减券' },
  charge_song: { index: 3, desc: '充值赠送金币券' },
} as const satisfies Record<string, CouponKind>;

export const COUPON_FIELDS = fieldTypes({
  numbers: [
    ...['couponType', 'worth', 'useCondition', 'validStartTime', 'validEndTime', 'category', 'originType'],
    ...['couponStatus', 'realCouponStatus', 'onlyExpertId'],
  ],
});

export interface CouponInfo {
  id: number;
  /** A `COUPON_TYPE`. */
  couponType: number;
  /** Coins taken off, or given on top of a top-up. */
  worth?: number;
  /** All-free: the highest price it covers; the others: the lowest amount it works for. 0 or none: no condition. */
  useCondition?: number;
  useConditionStr?: string;
  validStartTime: number;
  /** Still counts at this moment. */
  validEndTime: number;
  /** 0 and 1 tips and interpretations, 2 VIP, 3 data models, 4 wind marks. */
  category?: number;
  /** Platforms in lower case; none: all. */
  onlyClientTypeArr?: string[];
  onlyExpertId?: number | string;
  onlyExpertLevel?: number | string;
  /** 1 counts for the popup of new coupons. */
  originType?: number;
  originTypeDesc?: string;
  createTime?: number;
  ruleList?: string[];
  couponStatus?: number;
  realCouponStatus?: number;
  /** Ends within three days; set here, not by the server. */
  expredTip?: boolean;
}

/** What paid content costs after the best reduction. */
export interface CouponPrice {
  /** 0 no reduction, 1 an expert package, 2 an all-free coupon, 3 an amount-off coupon, 4 a discount card, 5 an activity (servers only). */
  priceType: 0 | 1 | 2 | 3 | 4 | 5;
  price: number;
}

/** What the picker tells its host after each choice. */
export interface CouponSelection {
  /** There is no usable coupon. */
  empty: boolean;
  coupon?: CouponInfo;
  /** 1 the picker's own choice, 2 the user's. */
  type: 1 | 2;
}

/** The price in coins once a spending coupon is applied. */
export function priceWithCoupon(price: number, coupon: CouponInfo | undefined): number {
  if (coupon?.couponType === COUPON_TYPE.all_free.index) return 0;
  if (coupon?.couponType !== COUPON_TYPE.man_jian_quan.index) return price;
  return Math.max(0, toCents(price - (coupon.worth ?? 0)));
}

/** Amounts are sums of decimals: 33.440000000000005 is 33.44. */
export const toCents = (amount: number): number => Math.round(amount * 100) / 100;

/** A chosen coupon in the row that offers the picker. */
export function couponText(coupon: CouponInfo | undefined): string {
  if (!coupon) return '请选择优惠券';
  if (coupon.couponType === COUPON_TYPE.all_free.index) return '免费券';
  if (coupon.couponType === COUPON_TYPE.charge_song.index) return `充${coupon.useCondition ?? 0}送${coupon.worth ?? 0}`;
  return `满${coupon.useCondition ?? 0}金币减${coupon.worth ?? 0}金币`;
}
