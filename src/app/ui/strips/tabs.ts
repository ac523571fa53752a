import { Component, effect, inject, input, model } from '@angular/core';

import { AutoScrollDirective } from '../gestures/auto-scroll';

/**
 * The tab strip of a page: `<k-tabs [tabs]="['全部', '热门']" [(current)]="tab" />`, with class "is-bar" where it stands
 * alone. A strip that may be wider than the screen takes the attribute `auto-scroll`.
 */
@Component({
  selector: 'k-tabs',
  template: `
    @for (tab of tabs(); track $index) {
      <button
        class="k-tab"
        role="tab"
        [class.is-on]="$index === current()"
        [class.active]="$index === current()"
        [attr.aria-selected]="$index === current()"
        (click)="current.set($index)"
      >
        {{ tab }}
      </button>
    }
  `,
  host: { class: 'k-tabs', role: 'tablist', '[style.--n]': 'tabs().length', '[style.--i]': 'current()' },
})
export class Tabs {
  readonly #strip = inject(AutoScrollDirective, { self: true, optional: true });
  readonly tabs = input.required<readonly string[]>();
  /** The place of the current tab in `tabs`. */
  readonly current = model.required<number>();

  constructor() {
    // The page may change the tab itself, by a swipe or when it is opened on one.
    effect(() => {
      this.current();
      this.#strip?.autoScroll();
    });
  }
}
