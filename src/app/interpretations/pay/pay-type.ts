import { COUPON_TYPE, type CouponSelection, type JieduOfferData, priceWithCoupon, toCents } from '@app/wallet';

import type { JieduInfo } from '../jiedu-info';
import { OfferType, type OfferTypeCode } from '../tj-interpretation-service';

/** What the pay sheet needs to know of what is bought: an article, or a private one. */
export type JieduWare = Pick<
  JieduInfo,
  | 'id'
  | 'price'
  | 'raceStatus'
  | 'raceType'
  | 'notWinRefund'
  | 'discountId'
  | 'discountPrice'
  | 'sellType'
  | 'vmoxMemberId'
  | 'expert_level'
>;

const FREE = COUPON_TYPE.all_free.index;

export const hasActivityPrice = ({ discountId, discountPrice }: JieduWare): boolean => !!discountId && !!discountPrice;

/** Before the coupons are known. What gives the coins back takes nothing else. */
export function firstType(ware: JieduWare, { pkgNum }: JieduOfferData): OfferTypeCode {
  if (ware.notWinRefund) return OfferType.coins;
  if (hasActivityPrice(ware)) return OfferType.activity;
  return pkgNum ? OfferType.setMeal : OfferType.coins;
}

/** The picker's own choice gives way to an activity, a package and, unless it makes the article free, the discount card. */
export function typeAfter(
  type: OfferTypeCode,
  { empty, coupon, type: by }: CouponSelection,
  ware: JieduWare,
  { zkkNum }: JieduOfferData,
): OfferTypeCode {
  const isOwnChoice = by === 2;
  if (ware.notWinRefund) return OfferType.coins;
  if (!isOwnChoice && (type === OfferType.setMeal || type === OfferType.activity)) return type;
  if (!isOwnChoice && zkkNum && (empty || coupon?.couponType !== FREE)) return OfferType.discountCard;
  return empty ? OfferType.coins : OfferType.coupon;
}

export function priceFor(
  type: OfferTypeCode,
  ware: JieduWare,
  { zkkWorth = 10 }: JieduOfferData,
  coupon: CouponSelection['coupon'],
): number {
  const price = ware.price ?? 0;
  if (type === OfferType.setMeal) return 0;
  if (type === OfferType.coupon) return priceWithCoupon(price, coupon);
  if (type === OfferType.discountCard) return toCents((price * zkkWorth) / 10);
  return type === OfferType.activity ? (ware.discountPrice ?? price) : price;
}
