/*
 * Lists the strength grades with their number and label; `satisfies` checks the entries while
 * keeping the exact keys.
 */
import type { EnumItem } from '@app/core/texts/enum-item';

/**
 * Each index must stay unique, as `StrengthIconComponent` looks a grade up by it and takes the
 * first match.
 */
export const ExpertGrade = {
  GRAND_MASTER: { index: 1, description: '大宗师' },
  NINE_GRADE_TOP: { index: 2, description: '九品上' },
  NINE_GRADE_MIDDLE: { index: 3, description: '九品中' },
  NINE_GRADE_BOTTOM: { index: 4, description: '九品下' },
  EIGHT_GRADE_TOP: { index: 5, description: '八品上' },
  EIGHT_GRADE_MIDDLE: { index: 6, description: '八品中' },
  EIGHT_GRADE_BOTTOM: { index: 7, description: '八品下' },
  SEVEN_GRADE_TOP: { index: 8, description: '七品上' },
  SEVEN_GRADE_MIDDLE: { index: 9, description: '七品中' },
  SEVEN_GRADE_BOTTOM: { index: 10, description: '七品下' },
} satisfies Record<string, EnumItem>;
