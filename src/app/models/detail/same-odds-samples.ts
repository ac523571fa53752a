/*
 * Narrows the past matches of a prediction down to those that three choices allow: moment, leagues
 * and number. The moments are loaded for the prediction's id, the choices are held as places in
 * their lists, and the rows are computed from both, so a new choice needs no request.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';

import type { PredictionMoment } from '../catalog/detail-records';
import type { ModelPrediction } from '../catalog/model-records';
import { SpecialService } from '../catalog/special-service';
import { SampleMenus } from './sample-menus';
import { SampleTable } from './sample-table';
import { ALL_MATCHES, LEAGUES, momentName, samplesOf } from './same-odds';

/**
 * The order is that of the menu and differs from the values: a page opened with league type 3
 * starts at place 0.
 */
const LEAGUE_CHOICES = [
  { value: LEAGUES.all, label: '全部比赛' },
  { value: LEAGUES.big, label: '五大联赛' },
  { value: LEAGUES.same, label: '相同赛事' },
];
const COUNT_CHOICES = [
  { value: ALL_MATCHES, label: '所有场次' },
  { value: 150, label: '近150场' },
  { value: 100, label: '近100场' },
  { value: 50, label: '近50场' },
];

/** Past matches with the same odds, and how they ended. */
@Component({
  selector: 'same-odds-samples',
  imports: [SampleMenus, SampleTable],
  templateUrl: './same-odds-samples.html',
})
export class SameOddsSamples {
  readonly #special = inject(SpecialService);
  readonly prediction = input.required<ModelPrediction>();
  readonly validKey = input<string>();
  /** What the page was opened with. */
  readonly leagueType = input<number | string>();
  readonly num = input<number | string>();

  protected readonly moments = new LatestAnswer<PredictionMoment[], number>(
    () => this.prediction().id,
    async id => {
      const { list = [] } = await this.#special.getProportionDetailData(id, this.validKey());
      // The first moment is also the latest.
      return list.length === 1 ? [...list, ...list] : list;
    },
  );
  readonly #moments = computed(() => this.moments.value() ?? []);
  /**
   * Starts from what the page was opened with, and starts over when one of those inputs changes.
   * The fallbacks are places, not values: 0 is 全部比赛 and 2 is 近100场.
   */
  protected readonly picked = linkedSignal(() => ({
    moment: 0,
    leagues: placeOf(LEAGUE_CHOICES, this.leagueType(), 0),
    count: placeOf(COUNT_CHOICES, this.num(), 2),
  }));

  protected readonly choices = computed(() => ({
    moment: this.#moments().map((_, i, all) => ({ label: momentName(i, all.length) })),
    leagues: LEAGUE_CHOICES,
    count: COUNT_CHOICES,
  }));
  /**
   * Until the moments are loaded the picked one is undefined, for which samplesOf gives an empty
   * list.
   */
  protected readonly rows = computed(() => {
    const { moment, leagues, count } = this.picked();
    return samplesOf(
      this.#moments()[moment],
      LEAGUE_CHOICES[leagues]?.value ?? LEAGUES.all,
      this.prediction().leagueId,
      COUNT_CHOICES[count]?.value ?? ALL_MATCHES,
    );
  });
}

/**
 * Inputs may be text, so "150" finds place 1. A missing one becomes NaN, which equals nothing, and
 * the fallback is taken.
 */
function placeOf(choices: readonly { value: number }[], value: unknown, otherwise: number): number {
  const found = choices.findIndex(choice => choice.value === Number(value));
  return found < 0 ? otherwise : found;
}
