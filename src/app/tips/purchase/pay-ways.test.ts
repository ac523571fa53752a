/*
 * Pins down two rules of paying for a tip: which way is preselected after the coupon picker has
 * answered, and what the tip then costs. The ways in the tables are the codes of PayWay.
 */
import type { CouponInfo } from '@app/wallet';

import { priceFor, wayAfter } from './pay-ways';

const coupon = (couponType: number, worth?: number): CouponInfo => ({ id: 1, couponType, worth, validStartTime: 0, validEndTime: 1 });
const free = coupon(1);
const off = coupon(2, 5);

it.each([
  ['a card before an amount-off coupon', off, 1, 2, 4],
  ['an all-free coupon before the card', free, 1, 2, 3],
  ['a card without coupons', undefined, 1, 2, 4],
  ['coins when there is nothing else', undefined, 1, 0, 1],
  ['the coupon that the user chose', off, 2, 2, 3],
  ['coins once the user put his coupon back', undefined, 2, 2, 1],
] as const)('pays with %s', (_, chosen, type, cards, way) => expect(wayAfter({ empty: !chosen, coupon: chosen, type }, cards)).toBe(way));

// The price is 38 and the card is worth 8 tenths: 38 × 8 / 10 = 30.4. A coupon of 50 stops at 0,
// and coins ignore a coupon.
it.each([
  [4, undefined, 30.4],
  [3, off, 33],
  [3, coupon(2, 50), 0],
  [3, free, 0],
  [1, off, 38],
] as const)('asks for the price of way %i with %o', (way, chosen, price) => expect(priceFor(way, 38, chosen, 8)).toBe(price));
