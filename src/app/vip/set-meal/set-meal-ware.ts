/*
 * Describes a package to the cashier: its price, how to look up its state, and how to pay by coins
 * or by an order.
 */
import { accepted } from '@app/core/http/answers';
import type { UserCenterService } from '@app/core/user-center/user-center-service';
import type { Ware } from '@app/wallet';

import type { SetMealService } from './set-meal-service';
import type { SetMeal, SetMealRecordPage, SetMealScope } from './set-meal-types';

/**
 * Status 0 takes in all statuses. An order older than 90 days or beyond the first 20 records isn't
 * seen.
 */
const ALL = { status: 0, time: 90, pageNo: 1, pageSize: 20 };
const MOST_ON_SALE = 100;

/** A package of views. Without one it can only be asked whether any was bought. */
export const setMealWare = (
  setMeals: SetMealService,
  users: UserCenterService,
  scope: SetMealScope,
  { id, discountAmount }: Pick<SetMeal, 'id' | 'discountAmount'> = { id: 0, discountAmount: 0 },
): Ware => ({
  name: `package of scope ${scope}`,
  price: discountAmount,
  again: true,
  look: async () => {
    const [orders, onSale] = await Promise.all([
      users.getSetMealRecordList({ ...ALL, scope }) as Promise<SetMealRecordPage>,
      setMeals.getSetMealList(scope, 1, MOST_ON_SALE),
    ]);
    // The leading 0 gives a user without orders the value 0, where `Math.max` of nothing would be
    // -Infinity. The price is undefined when the package isn't among those on sale, as with the
    // placeholder id 0.
    return {
      lastOrder: Math.max(0, ...(orders.data ?? []).map(({ createTime }) => createTime)),
      price: onSale.data?.find(meal => meal.id === id)?.discountAmount,
    };
  },
  take: async () => accepted(await setMeals.paySetMeal(id), '购买失败,请重试!'),
  // The address is read when the order is made, so the payment leads back to the page open at that
  // moment.
  order: (_, way) => setMeals.preDualSetMealPay(way, id, location.href),
});
