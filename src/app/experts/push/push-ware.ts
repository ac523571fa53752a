/*
 * Describes one monthly order for the cashier: look reads paid orders and the current price
 * without buying, and take makes the purchase with the same terms.
 */
import type { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { ExpertPushInfo, PushPriceOption } from '@app/core/experts/push-types';
import type { Ware } from '@app/wallet';

const NOT_PAID = 0;
const DAYS = 90;

/** What an expert sends by the month. `buyMatchType`: 1 only lottery matches of his sport, 2 all. */
export const pushWare = (
  push: ExpertPushService,
  { memberId: expertId, duanType: duanWei }: ExpertPushInfo,
  { saleAmount, dayMatchType, rssDays }: PushPriceOption,
  buyMatchType: number,
): Ware => ({
  name: `pushes of expert ${expertId}`,
  price: saleAmount,
  again: true,
  look: async () => {
    const [orders, menu] = await Promise.all([push.queryMyBaoYueExpertList(1, { day: DAYS }), push.queryExpertPushMenu(expertId)]);
    // Both ids are compared as text, so 7 and '7' match.
    const paid = orders.expertList?.filter(order => String(order.expertMemberId) === String(expertId) && order.status !== NOT_PAID);
    const terms = Object.values(menu.monthPrice ?? {}).flatMap(terms => terms ?? []);
    // Without a paid order lastOrder is 0. The price is undefined when no term with the same
    // matches a day and length is offered any more.
    return {
      lastOrder: Math.max(0, ...(paid ?? []).map(({ createTime = 0 }) => createTime)),
      price: terms.find(term => term.dayMatchType === dayMatchType && term.rssDays === rssDays)?.saleAmount,
    };
  },
  take: () => push.gildoPayPush({ expertId, buyMatchType, duanWei, dayMatchType, rssDays }),
});
