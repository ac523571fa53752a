import { Component, input, output } from '@angular/core';

import { AutoScrollDirective } from '../../gestures/auto-scroll';
import { Segment } from '../../strips/segment';
import { Tabs } from '../../strips/tabs';

/** Stages, groups: a segment bar for up to three, a strip that scrolls sideways for more. */
@Component({
  selector: 'choice-strip',
  imports: [AutoScrollDirective, Segment, Tabs],
  template: `
    @if (items().length > 3) {
      <k-tabs class="is-bar" auto-scroll [tabs]="items()" [current]="current()" (currentChange)="choose.emit($event)" />
    } @else {
      <div class="k-seg-row"><k-seg [items]="items()" [current]="current()" (currentChange)="choose.emit($event)" /></div>
    }
  `,
  styles: `
    :host {
      position: sticky;
      z-index: 3;
      top: 0;
      display: block;
    }
  `,
})
export class ChoiceStrip {
  readonly items = input.required<readonly string[]>();
  readonly current = input.required<number>();
  /** Also for a tap on the current one. */
  readonly choose = output<number>();
}
