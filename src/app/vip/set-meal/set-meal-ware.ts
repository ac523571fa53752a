import { accepted } from '@app/core/http/answers';
import type { UserCenterService } from '@app/core/user-center/user-center-service';
import type { Ware } from '@app/wallet';

import type { SetMealService } from './set-meal-service';
import type { SetMeal, SetMealRecordPage, SetMealScope } from './set-meal-types';

const ALL = { status: 0, time: 90, pageNo: 1, pageSize: 20 };
const MOST_ON_SALE = 100;

/** A package of views. Without one it can only be asked whether any was bought. */
export const setMealWare = (setMeals: SetMealService, users: UserCenterService, scope: SetMealScope, meal?: SetMeal): Ware => ({
  name: `package of scope ${scope}`,
  price: meal?.discountAmount,
  again: true,
  look: async () => {
    const [orders, onSale] = await Promise.all([
      users.getSetMealRecordList({ ...ALL, scope }) as Promise<SetMealRecordPage>,
      setMeals.getSetMealList(scope, 1, MOST_ON_SALE),
    ]);
    return {
      lastOrder: orders.data?.[0]?.createTime ?? 0,
      price: onSale.data?.find(({ id }) => id === meal?.id)?.discountAmount,
    };
  },
  take: async () => accepted(await setMeals.paySetMeal(meal!.id), '购买失败,请重试!'),
  order: ({ chargeWayIndex }) => setMeals.preDualSetMealPay(chargeWayIndex!, meal!.id, location.href),
});
