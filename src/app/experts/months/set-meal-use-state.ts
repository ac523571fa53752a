import type { EnumItem } from '@app/core/texts/enum-item';

/** How far a bought package is used up. */
export const SetMealUseState = {
  noBuy: { index: 0, description: '未订阅或未登录或未支付' },
  unsend: { index: 1, description: '未使用' },
  sendPart: { index: 2, description: '使用中' },
  sendAll: { index: 3, description: '已完成' },
} satisfies Record<string, EnumItem>;
