import { Component, computed, input, output } from '@angular/core';

import { FT_MATCH_STATUS } from '@app/core/sports/match-status';
import { NumberUnitPipe } from '@app/ui/pipes/number-unit-pipe';

import { ModelMatch } from '../../catalog/model-match';
import { readJson } from '../catalog/figure-cards';
import { streaksOf } from '../catalog/streak';
import { StreakCells } from '../catalog/streak-cells';
import { INJURIES, STREAKS } from '../catalog/vip-model-types';
import type { SquadValues, StreakRecord, VipSpecialMatch } from '../catalog/vip-records';

/** From this share of the squad's value on, the missing players weigh heavily. */
export const HEAVY_LOSS = 15;

/** One match of a list, with the streaks or the squads' values where the model is about them. */
@Component({
  selector: 'vip-special-match-card',
  imports: [ModelMatch, NumberUnitPipe, StreakCells],
  templateUrl: './vip-special-match-card.html',
  styleUrl: './vip-special-match-card.css',
})
export class VipSpecialMatchCardComponent {
  readonly match = input.required<VipSpecialMatch>();
  readonly dataType = input.required<number>();
  readonly choose = output();

  /** Of a match that is off or put off. */
  protected readonly status = computed(() => (this.match().status ? FT_MATCH_STATUS[this.match().status] : ''));
  protected readonly streaks = computed(() => {
    if (this.dataType() !== STREAKS) return undefined;
    const record = readJson<{ extremeRecor?: StreakRecord }>(this.match().modelData)?.extremeRecor;
    return record && streaksOf(record, this.match().dataType ?? 0);
  });
  protected readonly values = computed(() => {
    const values = this.dataType() === INJURIES ? readJson<SquadValues>(this.match().modelData) : undefined;
    if (!values) return undefined;
    const side = (name: 'home' | 'away') => ({
      all: values[`${name}AllWorth`],
      lost: values[`${name}InjuryWorth`],
      ratio: values[`${name}InjuryRatio`] ?? 0,
      count: values[`${name}InjuryNum`] ?? 0,
      isHeavy: (values[`${name}InjuryRatio`] ?? 0) >= HEAVY_LOSS,
    });
    return [side('home'), side('away')] as const;
  });
}
