import type { Id } from '@app/core/sports/sport';

import type { LeagueStage, StageAnswer } from './standings-records';

export interface StageTabs {
  /** The stages' ids by their names, in the order of the tabs. */
  tabs: ReadonlyMap<string, readonly Id[]>;
  current?: string;
}

/** The stages that have tables. A half of a season has its own alone, which `half` names. */
export function stageTabs({ list = [], leagueType, map }: StageAnswer, half: string | undefined): StageTabs {
  const tabs = new Map<string, readonly Id[]>(Object.entries(map ?? {}));
  let current: string | undefined;
  if (!map) {
    for (const stage of list) {
      if (half === undefined ? Number(stage.isHaveScore) !== 1 : stage.nameCn !== half) continue;
      tabs.set(stage.nameCn, [Number(leagueType) === 1 ? stage.soleId : stage.stageId]);
      if (Number(stage.isCurrGroup) === 1) current = stage.nameCn;
    }
  }
  return { tabs, current: current ?? [...tabs.keys()][0] };
}

export function isGroupStage(list: readonly LeagueStage[], ids: readonly Id[] | undefined): boolean {
  const id = String(ids?.[0]);
  const stage = [...list].reverse().find(({ soleId, stageId }) => String(soleId) === id || String(stageId) === id);
  return Number(stage?.isGroup) === 1;
}
