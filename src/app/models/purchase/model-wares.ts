import type { Id } from '@app/core/sports/sport';
import type { Ware } from '@app/wallet';

import { isSubscribed, matchPrice, type ModelPrediction, type SubscriptionOffer } from '../catalog/model-records';
import type { SpecialService } from '../catalog/special-service';

/** What a model says of one match. `from` tells where it is unlocked. Members pay another price: `isMember` asks for today's record. */
export const matchWare = (
  special: SpecialService,
  { matchId, modelType }: Pick<ModelPrediction, 'matchId' | 'modelType'>,
  price: number | undefined,
  from: Id,
  isMember: () => Promise<boolean>,
): Ware => ({
  name: `match ${matchId} of model ${modelType}`,
  price,
  look: async () => {
    const [verdicts, now, isMembers] = await Promise.all([
      special.getPredictionByMatchIds([matchId], modelType),
      special.queryModelVipPrice(modelType, true),
      isMember(),
    ]);
    const verdict = verdicts.data?.[String(matchId)];
    // Once it is judged it is open to all.
    return { isHis: !!verdict?.unlock && !(Number(verdict.status) > 1), price: matchPrice(now, isMembers) };
  },
  take: ({ offerId }) => special.payByGildo(matchId, modelType, from, offerId),
  order: ({ offerId }, way) => special.payModelDirect(matchId, modelType, from, way, offerId),
});

/** The subscription to a model. */
export const modelWare = (special: SpecialService, type: Id, { id, price }: SubscriptionOffer): Ware => ({
  name: `model ${type}`,
  price,
  look: async () => {
    const { modelVipInfo, config } = await special.queryModelVipInfo(type);
    return { isHis: isSubscribed(modelVipInfo), price: config?.price };
  },
  take: ({ offerId }) => special.buyModelVipWithGildoCharge(id, type, offerId),
  order: ({ offerId }, way) => special.buyModelVipWithDirectCharge(id, type, way, offerId),
});
