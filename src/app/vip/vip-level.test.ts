/*
 * Checks which levels have a membership name and how the price of a super membership adds up.
 */
import { VipLevel, VipPrice } from './vip-level';

it('names memberships by their number, and no others', () => {
  expect([0, 1, 2, 3, 4, 5, 6, 7, '2'].map(VipLevel.getDescByIndex)).toEqual([
    '',
    '红单会员',
    '超级红单会员',
    '红单会员',
    'Velqo会员',
    '',
    'Velqo会员',
    'Velqo会员',
    '',
  ]);
  // 108 + 188 + 68 = 364 for the parts, then 10 and 20 on top.
  expect(VipPrice.getSuperVipSumPrice(10, 20)).toBe(394);
});
