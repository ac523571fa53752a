/*
 * Runs each row of a table through the three steps that settle a price: firstType picks a way to
 * pay from the ware and the purse, typeAfter revises it once the coupon picker has reported, and
 * priceFor turns the outcome into coins. The price before any reduction is 38 throughout, so rows
 * differ by offer, purse and report alone.
 */
import type { CouponInfo, CouponSelection } from '../coupons/coupon-types';
import type { Offered } from '../payments/sale';
import { firstType, priceFor, typeAfter } from './pay-type';

const coupon = (couponType: number, worth = 0): CouponInfo => ({ id: 1, couponType, worth, validStartTime: 0, validEndTime: 0 });
const [FREE, OFF] = [coupon(1), coupon(2, 5)];
/**
 * Type 2 marks a choice that the user made himself. Without a coupon it means that he put his
 * back, and then the discount card is passed over too.
 */
const reports = (chosen?: CouponInfo, type: 1 | 2 = 1): CouponSelection => ({ empty: !chosen, coupon: chosen, type });

it.each<[string, Pick<Offered, 'activity' | 'refunds'>, object, CouponSelection, type: number, price: number]>([
  ['coins', {}, {}, reports(), 1, 38],
  ['an amount-off coupon', {}, {}, reports(OFF), 3, 33],
  ['a coupon worth more than the price', {}, {}, reports(coupon(2, 50)), 3, 0],
  ['coins once the user put his coupon back', {}, { zkkNum: 2 }, reports(undefined, 2), 1, 38],
  ['the card before an amount-off coupon', {}, { zkkNum: 2, zkkWorth: 8.8 }, reports(OFF), 4, 33.44],
  ['the card without coupons', {}, { zkkNum: 2, zkkWorth: 8 }, reports(), 4, 30.4],
  ['a free coupon before the card', {}, { zkkNum: 2, zkkWorth: 8 }, reports(FREE), 3, 0],
  ['a package before a free coupon', {}, { pkgNum: 1, zkkNum: 2 }, reports(FREE), 2, 0],
  ['the activity before a package', { activity: 7 }, { pkgNum: 1 }, reports(FREE), 5, 38],
  ['the coupon that the user chose before a package', {}, { pkgNum: 1 }, reports(OFF, 2), 3, 33],
  ['only coins when they may come back', { refunds: true, activity: 7 }, { pkgNum: 1 }, reports(FREE, 2), 1, 38],
])('pays with %s', (_, offered, purse, report, type, price) => {
  // A card worth 8.8 leaves 38 * 8.8 / 10 = 33.44; without a worth it would count as 10 and leave
  // the full 38.
  const chosen = typeAfter(firstType(offered, purse), report, offered, purse);
  expect([chosen, priceFor(chosen, 38, purse, report.coupon)]).toEqual([type, price]);
});
