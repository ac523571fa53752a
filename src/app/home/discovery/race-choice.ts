import { DateUtil } from '@app/core/dates/date-texts';

import { ModuleStyle, styleOf } from '../modules';
import type { HomeModule, HomeSortTabs } from '../records';

/** What to do about the sport of the interpretations: leave it, try the other if it has any, or change in any case. */
export interface OtherRace {
  tab: number;
  quiet: boolean;
}

export const hasInterpretations = (modules: readonly HomeModule[] | undefined): boolean =>
  !!modules?.some(module => styleOf(module) === ModuleStyle.interpretations && module.tjInterpretationList?.length);

/** At the hours that the server names the page prefers the given tab, at others the other one; either only with something to read. */
export function otherRaceByTime(tabs: HomeSortTabs | undefined, hasSome: boolean, now: number): OtherRace | undefined {
  const { timeFlag, sortTabList = [], defaultSort, hhmmTimeStart = '', hhmmTimeEnd = '' } = tabs ?? {};
  if (timeFlag !== 1 || sortTabList.length < 2) return undefined;
  const today = DateUtil.getDateString(now);
  const isInside = now > DateUtil.parseDateStr(`${today} ${hhmmTimeStart}`) && now < DateUtil.parseDateStr(`${today} ${hhmmTimeEnd}`);
  const other = sortTabList.find(({ index }) => index !== defaultSort);
  if (!other || (isInside && hasSome)) return undefined;
  return { tab: other.index, quiet: isInside || hasSome };
}
