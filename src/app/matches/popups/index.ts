// The popups of the score tabs. Each loads when it is first opened, and answers nothing when it was only closed.
import type { Type } from '@angular/core';

import type { AlertService } from '@app/core/overlays/alert-service';
import type { RaceType } from '@app/core/sports/sport';

import type { FollowFeatures, MatchListFilter } from '../data/match-records';
import type { DateChoice, DateSelectInputs } from './date-select/match-date-select';
import type { FollowNoteInputs } from './follow-note/match-follow-note';

export type { DateChoice, DateSelectInputs, MatchListDay } from './date-select/match-date-select';
export type { FollowNoteInputs } from './follow-note/match-follow-note';

/** Picks a day, or an issue of the fourteen-match game. */
export function openDatePicker(alertService: AlertService, inputs: DateSelectInputs): Promise<DateChoice | undefined> {
  return open(alertService, () => import('./date-select/match-date-select').then(m => m.MatchDateSelectComponent), inputs);
}

/** Answers when the settings were confirmed: the list is to load again. */
export function openScoreSettings(alertService: AlertService, inputs: { qiuFlag: RaceType }): Promise<{ change: true } | undefined> {
  return open(alertService, () => import('./settings/match-list-setting').then(m => m.MatchListSettingComponent), inputs);
}

/** Answers the whole filter with the leagues and lines that were chosen. */
export function openMatchFilter(
  alertService: AlertService,
  inputs: { filterParams: MatchListFilter; raceType: RaceType },
): Promise<MatchListFilter | undefined> {
  return open(alertService, () => import('./filter/match-list-filter').then(m => m.MatchListFilterComponent), inputs);
}

/** Answers the note as it is now saved; an empty one was deleted. */
export function openFollowNote(alertService: AlertService, inputs: FollowNoteInputs): Promise<FollowFeatures | undefined> {
  return open(alertService, () => import('./follow-note/match-follow-note').then(m => m.MatchFollowNoteComponent), inputs);
}

let isOpen = false;

/** The page is covered while a popup is open, so a second tap can only mean the first one. */
async function open<Answer>(alertService: AlertService, load: () => Promise<Type<unknown>>, inputs: object): Promise<Answer | undefined> {
  if (isOpen) return undefined;
  isOpen = true;
  try {
    return (await alertService.createModal<Answer | null>(await load(), { ...inputs })) ?? undefined;
  } finally {
    isOpen = false;
  }
}
