import type { EnumItem } from '../texts/enum-item';

const types = {
  JJ_ZC: { index: 1, description: '足球' },
  JJ_LC: { index: 2, description: '篮球' },
  SF: { index: 3, description: '十四场' },
  SF_R9: { index: 4, description: '任选9场' },
  BJDC: { index: 5, description: '单场' },
} satisfies Record<string, EnumItem>;

/** What a match is played or bet as. The numbers also arrive as text. */
export const GameType = {
  ...types,
  isFootball: (type: unknown): boolean =>
    [types.JJ_ZC, types.SF, types.SF_R9, types.BJDC].some(({ index }) => String(index) === String(type)),
  isBasketball: (type: unknown): boolean => String(type) === String(types.JJ_LC.index),
};
