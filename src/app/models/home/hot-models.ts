import type { HotPrediction, ModelPrediction } from '../catalog/model-records';

/** A model on the front page, with all its rows. */
export interface HotModel extends HotPrediction {
  matchList: ModelPrediction[];
}

/** One group for each model, in the order in which the models first appear. */
export function hotModels(rows: readonly HotPrediction[]): HotModel[] {
  const groups = new Map<number, HotModel>();
  for (const row of rows) {
    const group = groups.get(row.modelType);
    if (group) group.matchList.push(row);
    else groups.set(row.modelType, { ...row, matchList: [row] });
  }
  return [...groups.values()];
}
