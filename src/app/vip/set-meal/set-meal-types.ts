import type { EnumItem } from '@app/core/texts/enum-item';
import type { ApiAnswer } from '@app/core/http/answers';
import { fieldTypes } from '@app/core/http/typed-fields';

export const SET_MEAL_FIELDS = fieldTypes({
  numbers: ['lookCount', 'discountAmount', 'expireDays', 'pkgExpertType', 'sum', 'balance', 'status'],
});

/** Which interpretations a package opens. */
export const SET_MEAL_SCOPE = {
  jc: { index: 1, description: '足篮球' },
  oldJc: { index: 2, description: '十四场' },
} as const satisfies Record<string, EnumItem>;

export type SetMealScope = 1 | 2;

/** Scopes arrive as numbers and as texts of the address. */
export const scopeOf = (value: number | string | undefined): SetMealScope => (Number(value) === SET_MEAL_SCOPE.oldJc.index ? 2 : 1);

export const scopeDesc = (scope: SetMealScope): string => (scope === 1 ? SET_MEAL_SCOPE.jc : SET_MEAL_SCOPE.oldJc).description;

export const SCOPE_TABS = [`${SET_MEAL_SCOPE.jc.description}套餐`, `${SET_MEAL_SCOPE.oldJc.description}套餐`];

/** A number of paid interpretations bought in advance. Prices are in coins. */
export interface SetMeal {
  id: number;
  name: string;
  lookCount: number;
  totalAmount: number;
  discountAmount: number;
  /** In tenths, such as "6.5". */
  discountDesc?: string;
  tipsTag?: string;
  buyNum: number;
  expireDays: number;
  /** 2: for one expert, `pkgExpertId`. */
  pkgExpertType?: number;
  pkgExpertId?: number;
  nickname?: string;
}

export interface SetMealExpert {
  id: number;
  icon: string;
  nickname: string;
  record?: string;
}

export interface SetMealPage extends ApiAnswer {
  data?: SetMeal[];
  hasNext?: boolean;
}

/** What is left of the user's packages, by scope. */
export interface SetMealCountAnswer extends ApiAnswer {
  jcResult?: { sum?: number };
  sfcResult?: { sum?: number };
  balance?: number;
  discountCardNum?: number;
  discountCardWorth?: number;
}

export interface SetMealRecordItem {
  pkgMemId: number;
  pkgName: string;
  createTime: number;
  expireTime: number;
  /** 1 unused, 2 in use, 3 used up, 4 expired, 5 refunded. */
  status: number;
  lookCount: number;
  lookedCount?: number;
}

export interface SetMealRecordPage extends ApiAnswer {
  data?: SetMealRecordItem[];
  hasNext?: boolean;
  saveMoney?: number;
}
