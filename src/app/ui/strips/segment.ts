import { Component, computed, inject, input, model } from '@angular/core';

import { StatisticsService } from '@app/core/statistics/statistics-service';

import { asTab, type Tab } from './tabs';

/**
 * A choice of 2 to 4, or the second level below a tab strip: `<k-seg [items]="['欧指', '让球']" [(current)]="kind" />`. Items
 * may be records with a click key, under which each tap is counted.
 */
@Component({
  selector: 'k-seg',
  template: `
    @for (item of shownItems(); track $index) {
      <button
        class="k-seg-item k-cut"
        role="tab"
        [class.is-on]="$index === current()"
        [attr.aria-selected]="$index === current()"
        (click)="tap($index, item)"
      >
        {{ item.label }}
      </button>
    }
  `,
  host: { class: 'k-seg', role: 'tablist', '[style.--n]': 'items().length', '[style.--i]': 'current()' },
})
export class Segment {
  readonly #statistics = inject(StatisticsService);
  readonly items = input.required<readonly (string | Pick<Tab, 'label' | 'click' | 'report'>)[]>();
  /** The place of the current one in `items`. */
  readonly current = model.required<number>();
  protected readonly shownItems = computed(() => this.items().map(asTab));

  protected tap(place: number, { click, report }: Tab): void {
    if (click) this.#statistics.reportTap(click, report);
    this.current.set(place);
  }
}
