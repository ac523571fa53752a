import { COUPON_TYPE, type CouponSelection, priceWithCoupon, toCents } from '@app/wallet';

/** With coins alone, with a coupon, or with the discount card. */
export const PayWay = { coins: 1, coupon: 3, card: 4 } as const;
export type PayWayCode = (typeof PayWay)[keyof typeof PayWay];

/** How a tip is paid after the picker has spoken: its own choice gives way to the card, unless the coupon makes the tip free. */
export function wayAfter({ coupon, type }: CouponSelection, cards: number): PayWayCode {
  if (type === 1 && cards > 0 && coupon?.couponType !== COUPON_TYPE.all_free.index) return PayWay.card;
  return coupon ? PayWay.coupon : PayWay.coins;
}

/** `cardWorth` is in tenths of the price. */
export function priceFor(way: PayWayCode, amount: number, coupon: CouponSelection['coupon'], cardWorth = 10): number {
  if (way === PayWay.card) return toCents((amount * cardWorth) / 10);
  return way === PayWay.coupon ? priceWithCoupon(amount, coupon) : amount;
}
