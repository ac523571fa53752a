import { Component, computed, inject, input } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';

import type { PlanRace } from '../data/plan-info';
import { type RacePlan, raceView } from './race-view';

/** One match of a tip or an interpretation: who plays, how it stands, and what the expert says. */
@Component({ selector: 'race-card', templateUrl: './race-card.html', styleUrl: './race-card.css' })
export class RaceCard {
  readonly #config = inject(AppConfig);
  readonly race = input.required<PlanRace>();
  readonly plan = input.required<RacePlan>();
  protected readonly view = computed(() => raceView(this.race(), this.plan(), this.#config.asiaDesc));
}
