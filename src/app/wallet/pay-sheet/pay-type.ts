import { COUPON_TYPE, type CouponSelection, priceWithCoupon, toCents } from '../coupons/coupon-types';
import type { Offered, Purse } from '../payments/sale';

/** What a price is paid with; servers know them by these numbers. */
export const OfferType = { coins: 1, setMeal: 2, coupon: 3, discountCard: 4, activity: 5 } as const;
export type OfferTypeCode = (typeof OfferType)[keyof typeof OfferType];

type Ware = Pick<Offered, 'activity' | 'refunds'>;

/** Before the coupons are known. What gives the coins back takes nothing else. */
export function firstType({ refunds, activity }: Ware, { pkgNum }: Purse): OfferTypeCode {
  if (refunds) return OfferType.coins;
  if (activity) return OfferType.activity;
  return pkgNum ? OfferType.setMeal : OfferType.coins;
}

/** The picker's own choice gives way to an activity, a package and, unless it makes the ware free, the discount card. */
export function typeAfter(type: OfferTypeCode, { coupon, type: by }: CouponSelection, { refunds }: Ware, { zkkNum }: Purse): OfferTypeCode {
  const isOwnChoice = by === 2;
  if (refunds) return OfferType.coins;
  if (!isOwnChoice && (type === OfferType.setMeal || type === OfferType.activity)) return type;
  if (!isOwnChoice && zkkNum && coupon?.couponType !== COUPON_TYPE.all_free.index) return OfferType.discountCard;
  return coupon ? OfferType.coupon : OfferType.coins;
}

export function priceFor(type: OfferTypeCode, price: number, { zkkWorth = 10 }: Purse, coupon: CouponSelection['coupon']): number {
  if (type === OfferType.setMeal) return 0;
  if (type === OfferType.coupon) return priceWithCoupon(price, coupon);
  return type === OfferType.discountCard ? toCents((price * zkkWorth) / 10) : price;
}
