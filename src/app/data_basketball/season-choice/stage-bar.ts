/*
 * Shows the stages as segments and writes the chosen one straight into the `SeasonStages` it is
 * given. It holds no choice itself, so whoever shares that object sees the change.
 */
import { Component, computed, input } from '@angular/core';

import { Segment } from '@app/ui/strips/segment';

import type { SeasonStages } from './season-stages';

/** The stages of a season; nothing where it has none. */
@Component({
  selector: 'stage-bar',
  imports: [Segment],
  template: `
    @if (stages().stageNames().length) {
      <div class="k-seg-row"><k-seg [items]="stages().stageNames()" [current]="place()" (currentChange)="take($event)" /></div>
    }
  `,
})
export class StageBar {
  readonly stages = input.required<SeasonStages>();
  /**
   * The segments work with places, the store with names; an unknown name gives -1.
   */
  protected readonly place = computed(() =>
    this.stages()
      .stageNames()
      .indexOf(this.stages().selStageName() ?? ''),
  );

  protected take(place: number): void {
    const { stageNames, selStageName } = this.stages();
    selStageName.set(stageNames()[place] ?? '');
  }
}
