import { Component, input, model } from '@angular/core';

/** A choice of 2 to 4, or the second level below a tab strip: `<k-seg [items]="['欧指', '让球']" [(current)]="kind" />`. */
@Component({
  selector: 'k-seg',
  template: `
    @for (item of items(); track $index) {
      <button
        class="k-seg-item"
        role="tab"
        [class.is-on]="$index === current()"
        [attr.aria-selected]="$index === current()"
        (click)="current.set($index)"
      >
        {{ item }}
      </button>
    }
  `,
  host: { class: 'k-seg', role: 'tablist', '[style.--n]': 'items().length', '[style.--i]': 'current()' },
})
export class Segment {
  readonly items = input.required<readonly string[]>();
  /** The place of the current one in `items`. */
  readonly current = model.required<number>();
}
