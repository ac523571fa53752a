/*
 * Describes one wind mark as a ware for the cashier: its name, its price, how to look it up again,
 * and how to pay for it with coins or by an order. The given price is the one known when the ware
 * is built, while `look` fetches the current one.
 */
import type { VipInfo } from '@app/core/root/user-info';
import type { Id } from '@app/core/sports/sport';
import type { Ware } from '@app/wallet';

import { matchPrice } from '../catalog/model-records';
import { WIND_MARK } from '../catalog/model-types';
import type { SpecialService } from '../catalog/special-service';
import { isUnlocked, type WindMarkInfo } from './wind-mark-info';
import type { WindMarkService } from './wind-mark-service';

interface Match {
  qtMatchId: Id;
  /** 1 football, 2 basketball. */
  sport: number;
}

/** How the experts lean on a match. Members pay another price than others: `isMember` tells by today's record, as the button does. */
export const windMarkWare = (
  windMarks: WindMarkService,
  special: SpecialService,
  mark: WindMarkInfo,
  { qtMatchId, sport }: Match,
  price: number | undefined,
  isMember: (vipInfo?: VipInfo) => boolean,
): Ware => ({
  name: `wind mark ${mark.id}`,
  price,
  // Mark and prices are asked for together, as neither request needs the other.
  look: async () => {
    const [{ windMark, vipInfo }, now] = await Promise.all([
      windMarks.queryWindMarkByFixId(qtMatchId, sport),
      special.queryModelVipPrice(WIND_MARK, true),
    ]);
    // The marks are keyed by the match id as text. `isMember` receives the fresh record, so the
    // price fits today's membership.
    return { isHis: isUnlocked(windMark?.[String(qtMatchId)]), price: matchPrice(now, isMember(vipInfo)) };
  },
  take: ({ offerId }) => windMarks.payByGildo(mark, offerId),
  order: ({ offerId }, way) => windMarks.payForWindmarkr(mark, way, offerId),
});
