/*
 * Loads the injuries and squad values of a match and shapes them into one object for each team,
 * home first. The server nests JSON text within JSON text, so the data is decoded in two steps
 * inside `sides`. Without an answer or readable data there are no sides at all. A failed load is
 * told to the user, while a lack of membership is handled earlier by `membersOnly` and ends as no
 * data.
 */
import { Component, computed, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { NumberUnitPipe } from '@app/ui/pipes/number-unit-pipe';

import { renewPaid } from '../../detail/renew-paid';
import { readJson } from '../catalog/figure-cards';
import type { InjuredPlayer, InjuryData } from '../catalog/vip-records';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { HEAVY_LOSS } from '../list/vip-special-match-card';
import { membersOnly } from './members-only';

/** Who can't play, and what that costs both squads. */
@Component({
  selector: 'vip-injuries',
  imports: [DateFormatPipe, EmptyBlock, NumberUnitPipe],
  templateUrl: './vip-injuries.html',
  styleUrl: './vip-injuries.css',
})
export class VipInjuries {
  readonly #special = inject(VipSpecialDataService);
  readonly #alert = inject(AlertService);
  readonly matchId = input.required<string>();

  /**
   * Keyed by the match id. The empty answer for non-members has no `data`, so the value is then
   * undefined.
   */
  protected readonly answer = new LatestAnswer(
    this.matchId,
    async matchId => accepted(await membersOnly(this.#alert, this.#special.queryInjurySocialDetail(matchId))).data,
    error => void tellFailure(this.#alert, error),
  );
  protected readonly sides = computed(() => {
    const answer = this.answer.value();
    // First decoding: the figures of both teams. The player lists inside are still text and are
    // decoded for each side below.
    const data = readJson<InjuryData>(answer?.injuryData);
    if (!answer || !data) return undefined;
    // Builds the field names from the side, so "home" reads `homeInjuryNum`, `homeAllWorth` and so
    // on. The team name comes from the answer, the rest from the decoded data. A missing count or
    // ratio becomes 0, whereas missing values of the squad stay undefined. A ratio equal to
    // `HEAVY_LOSS` already counts as heavy.
    const side = (name: 'home' | 'away') => ({
      name: answer[`${name}TeamName`],
      count: data[`${name}InjuryNum`] ?? 0,
      all: data[`${name}AllWorth`],
      lost: data[`${name}InjuryWorth`],
      ratio: data[`${name}InjuryRatio`] ?? 0,
      isHeavy: (data[`${name}InjuryRatio`] ?? 0) >= HEAVY_LOSS,
      players: readJson<InjuredPlayer[]>(data[`${name}PlayerInjury`]) ?? [],
    });
    return [side('home'), side('away')];
  });

  constructor() {
    renewPaid(() => this.answer.refresh());
  }
}
