import { Component, computed, input, output } from '@angular/core';

import { Segment } from '@app/ui/strips/segment';

/** The stages of a season; nothing where it has none. */
@Component({
  selector: 'stage-bar',
  imports: [Segment],
  template: `
    @if (stages().length) {
      <div class="k-seg-row"><k-seg [items]="stages()" [current]="place()" (currentChange)="take($event)" /></div>
    }
  `,
})
export class StageBar {
  readonly stages = input.required<readonly string[]>();
  readonly current = input.required<string | undefined>();
  readonly choose = output<string>();
  protected readonly place = computed(() => this.stages().indexOf(this.current() ?? ''));

  protected take(place: number): void {
    const stage = this.stages()[place];
    if (stage !== undefined && stage !== this.current()) this.choose.emit(stage);
  }
}
