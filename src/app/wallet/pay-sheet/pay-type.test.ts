import type { CouponInfo, CouponSelection } from '@app/wallet';

import { firstType, type JieduWare, priceFor, typeAfter } from './pay-type';

const coupon = (couponType: number, worth = 0): CouponInfo => ({ id: 1, couponType, worth, validStartTime: 0, validEndTime: 0 });
const [FREE, OFF] = [coupon(1), coupon(2, 5)];
const reports = (chosen?: CouponInfo, type: 1 | 2 = 1): CouponSelection => ({ empty: !chosen, coupon: chosen, type });

it.each<[string, Partial<JieduWare>, object, CouponSelection, type: number, price: number]>([
  ['coins', {}, {}, reports(), 1, 38],
  ['an amount-off coupon', {}, {}, reports(OFF), 3, 33],
  ['the card before an amount-off coupon', {}, { zkkNum: 2, zkkWorth: 8.8 }, reports(OFF), 4, 33.44],
  ['a free coupon before the card', {}, { zkkNum: 2, zkkWorth: 8 }, reports(FREE), 3, 0],
  ['a package before a free coupon', {}, { pkgNum: 1, zkkNum: 2 }, reports(FREE), 2, 0],
  ['the activity before a package', { discountId: 7, discountPrice: 30 }, { pkgNum: 1 }, reports(FREE), 5, 30],
  ['the coupon that the user chose before a package', {}, { pkgNum: 1 }, reports(OFF, 2), 3, 33],
  ['only coins when they may come back', { notWinRefund: true, discountId: 7, discountPrice: 30 }, { pkgNum: 1 }, reports(FREE, 2), 1, 38],
])('pays with %s', (_, fields, offers, report, type, price) => {
  const ware = { id: 1, price: 38, ...fields };
  const chosen = typeAfter(firstType(ware, offers), report, ware, offers);
  expect([chosen, priceFor(chosen, ware, offers, report.coupon)]).toEqual([type, price]);
});
