import { Component, computed, effect, inject, input, output } from '@angular/core';

import { StatisticsService } from '@app/core/statistics/statistics-service';

import { AutoScrollDirective } from '../gestures/auto-scroll';

export interface Tab {
  label: string;
  /** The click key under which taps are counted, and what is told with them. */
  click?: string;
  report?: object;
  /** A small word beside the label. */
  mark?: string;
  color?: string;
}

export const asTab = (tab: string | Tab): Tab => (typeof tab === 'string' ? { label: tab } : tab);

/**
 * The tab strip of a page: `<k-tabs [tabs]="['全部', '热门']" [(current)]="tab" />`, with class "is-bar" where it stands
 * alone. A strip that may be wider than the screen takes the attribute `auto-scroll`.
 */
@Component({
  selector: 'k-tabs',
  template: `
    @for (tab of shownTabs(); track $index) {
      <button
        class="k-tab"
        role="tab"
        [class.is-on]="$index === current()"
        [class.active]="$index === current()"
        [attr.aria-selected]="$index === current()"
        [style.color]="tab.color"
        (click)="tap($index)"
      >
        {{ tab.label }}
        @if (tab.mark) {
          <i class="k-tag is-red">{{ tab.mark }}</i>
        }
      </button>
    }
    <ng-content />
  `,
  styles: `
    .k-tag {
      margin-left: 2px;
      vertical-align: 6px;
    }
  `,
  host: {
    class: 'k-tabs',
    role: 'tablist',
    '[class.is-none]': 'current() < 0',
    '[style.--n]': 'tabs().length',
    '[style.--i]': 'current()',
  },
})
export class Tabs<T extends string | Tab> {
  readonly #statistics = inject(StatisticsService);
  readonly #strip = inject(AutoScrollDirective, { self: true, optional: true });
  readonly tabs = input.required<readonly T[]>();
  /** The place of the current tab in `tabs`; -1 for none. */
  readonly current = input.required<number>();
  readonly currentChange = output<number>();
  /** The tapped tab, also when it is the current one. */
  readonly choose = output<T>();
  protected readonly shownTabs = computed(() => this.tabs().map(asTab));

  constructor() {
    // The page may change the tab itself, by a swipe or when it is opened on one.
    effect(() => {
      this.current();
      this.#strip?.autoScroll();
    });
  }

  protected tap(place: number): void {
    const tab = this.tabs()[place];
    if (!tab) return;
    const { click, report } = asTab(tab);
    if (click) this.#statistics.reportTap(click, report);
    if (place !== this.current()) this.currentChange.emit(place);
    this.choose.emit(tab);
  }
}
