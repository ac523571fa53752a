import type { BestModel } from '../catalog/model-records';

/** Shown elsewhere and never sold. */
const HEAT = 5;
/** Who has that many subscriptions needs no recommendation. */
export const ENOUGH_MODELS = 8;

/** The best model that the user hasn't got yet; one that he unlocked stays only where he did so. */
export function recommendedModel(
  models: readonly BestModel[],
  subscribed: readonly number[],
  place: number | string,
): BestModel | undefined {
  const offered = models.filter(({ modelType }) => !subscribed.includes(modelType) && modelType !== HEAT);
  return (
    offered.find(({ unlock, unlockAddress }) => unlock && String(unlockAddress) === String(place)) ?? offered.find(({ unlock }) => !unlock)
  );
}
