import type { Ware } from '@app/wallet';

import type { PlanInfo } from '../data/plan-info';
import type { PlanPayAnswer, PlanService } from '../data/plan-service';

/** A number of the server's for what an order is made for. */
const TIP = 1;

/** A tip as it is sold. */
export const tipWare = (plans: PlanService, { planId, planNo, amount }: PlanInfo): Ware<PlanPayAnswer> => ({
  name: `tip ${planNo}`,
  price: amount,
  look: async () => {
    const now = await plans.planDetail(planNo);
    return { isHis: !!now.isLooked, price: now.amount };
  },
  take: async ({ offerId }) => {
    if (offerId !== undefined) return plans.payPlanWithCoupon(planNo, offerId);
    const answer = await plans.payPlan(planNo);
    return answer && { ...answer, success: ['1', 'true'].includes(String(answer.success)) };
  },
  order: ({ chargeWayIndex, offerId: feeId }) => plans.derectPay({ playType: TIP, planId, planNo, feeId, chargeWayIndex }),
  looks: 4,
});
