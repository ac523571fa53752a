import { OfferType, type Ware } from '@app/wallet';

import type { JieduInfo } from '../jiedu-info';
import type { TjInterpretationService } from '../tj-interpretation-service';

/** What a purchase needs to know of an article, or of a text without a page of its own. */
export type JieduOnSale = Pick<JieduInfo, 'id' | 'price' | 'raceType' | 'notWinRefund' | 'discountId' | 'discountPrice' | 'sellType'>;

export interface JieduOrder {
  interpretation: JieduOnSale;
  /** Where it is bought: 1 the video feed. */
  feeEntry?: number;
  /** Another one comes along. Asked right before the order: on a slow line it isn't known earlier. */
  isTwoForOne?: () => Promise<boolean>;
  /** What the payment is asked for by, where it isn't an article. */
  planType?: number;
  /** Whether the user may read it, where it isn't an article. */
  isHis?: () => Promise<boolean>;
}

const OF_VIDEO_FEED = 41;
const ARTICLE = 2;
const PAID = 2;

/** An activity's price holds instead of the full one, but not where the coins may come back. */
export const activityOf = ({ notWinRefund, discountId, discountPrice }: JieduOnSale): number | undefined =>
  notWinRefund || !Number(discountPrice ?? 0) ? undefined : discountId;

const priceOf = (one: JieduOnSale): number | undefined => (activityOf(one) ? one.discountPrice : one.price);

/** An interpretation as it is sold. */
export function jieduWare(interpretations: TjInterpretationService, order: JieduOrder): Ware {
  const { interpretation, feeEntry = 0, isTwoForOne = () => Promise.resolve(false), planType = ARTICLE, isHis } = order;
  const { id } = interpretation;
  const playType = feeEntry === 1 ? OF_VIDEO_FEED : ARTICLE;
  return {
    name: `interpretation ${id}`,
    price: priceOf(interpretation),
    look: async () => {
      if (isHis) return { isHis: await isHis() };
      const now = await interpretations.look(id, feeEntry);
      return { isHis: !!now.looked, price: priceOf(now) };
    },
    take: async ({ offerId, payType = OfferType.coins }) =>
      payType === OfferType.coins
        ? interpretations.pay(id, feeEntry, await isTwoForOne())
        : interpretations.payFromOffer(id, offerId, payType, feeEntry, await isTwoForOne()),
    order: async ({ chargeWayIndex, offerId: feeId }) =>
      interpretations.derectPay({ playType, planId: id, feeId, feeEntry, chargeWayIndex, isTwoForOne: await isTwoForOne() }),
    isPaid: async () => {
      const status = await interpretations.payStatus(feeEntry === 1 ? OF_VIDEO_FEED : planType, id).catch(() => undefined);
      return Number(status) === PAID;
    },
    looks: 4,
  };
}
