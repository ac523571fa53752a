/*
 * Checks `couponTarget` case by case: a row holds the fields that matter and the page, with its
 * parameters, expected for them.
 */
import type { CouponInfo } from '@app/wallet';

import { couponTarget } from './coupon-target';

it.each<[Partial<CouponInfo>, unknown[]]>([
  [{ couponType: 3, category: 3 }, ['ChargePage']],
  [{ category: 2 }, ['VipChannel']],
  [{ category: 3 }, ['SpecialIndex']],
  [{ category: 4, onlyExpertId: 57 }, ['WindMarkListPage']],
  [{ onlyExpertLevel: 2 }, ['PlanListPage', { qiuFlag: 1, type: 'all' }]],
  [{ onlyExpertLevel: '2', onlyExpertId: '57' }, ['ExpertHomePage', { expertId: 57 }]],
  [{ onlyExpertLevel: 14, onlyExpertId: 0 }, ['VideoJieduList']],
  [{ onlyExpertLevel: 14, onlyExpertId: 57 }, ['VideoExpertHome', { expertId: 57 }]],
  [{ onlyExpertId: 0 }, ['JieduListPage']],
])('leads %o to where it can be spent', (coupon, target) => {
  // The row is spread last so that its fields win over the plain coupon, as `couponType: 3` does
  // over 1.
  expect(couponTarget({ id: 1, couponType: 1, validStartTime: 0, validEndTime: 0, ...coupon })).toEqual(target);
});
