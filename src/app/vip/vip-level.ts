import type { EnumItem } from '@app/core/texts/enum-item';

const levels = {
  no_vip: { index: 0, description: '没有会员/普通会员' },
  vip: { index: 1, description: '红单会员' },
  super_vip: { index: 2, description: '超级红单会员' },
  red_vip: { index: 3, description: '红单会员' },
  data_vip: { index: 4, description: 'Velqo会员' },
  new_data_vip: { index: 6, description: 'Velqo会员' },
  new_new_data_vip: { index: 7, description: 'Velqo会员' },
} satisfies Record<string, EnumItem>;

export const VipLevel = {
  ...levels,
  /** The name of a membership; empty for a user without one. */
  getDescByIndex: (level: unknown): string =>
    Object.values(levels).find(({ index }) => index === level && index !== levels.no_vip.index)?.description ?? '',
};

export const VipState = {
  valid: { index: 0, description: '生效中' },
  valid_try: { index: 1, description: '试用中' },
  invalid: { index: 2, description: '已过期' },
} satisfies Record<string, EnumItem>;

const prices = { winMarkPrice: 108, specialDataPrice: 188, teamInfoPrice: 68 };

/** What the parts of a membership would cost by themselves, in coins. */
export const VipPrice = {
  ...prices,
  getDataVipSumPrice: (): number => prices.winMarkPrice + prices.specialDataPrice + prices.teamInfoPrice,
  /** With the coupons and packages that come with the membership. */
  getSuperVipSumPrice: (coupons: number, packages: number): number => VipPrice.getDataVipSumPrice() + coupons + packages,
};

export const VipWealCount = { superVipWealCount: 13 };
