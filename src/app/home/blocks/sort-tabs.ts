import { Component, computed, input, output } from '@angular/core';

import type { HomeSortTab } from '../records';

/** The choices above a block, by the value they stand for; a value that none of them has marks none. */
@Component({
  selector: 'sort-tabs',
  template: `
    <div class="k-seg" role="tablist" [class.is-open]="place() < 0" [style.--n]="tabs().length" [style.--i]="place()">
      @for (tab of tabs(); track tab.index) {
        <button
          class="k-seg-item"
          role="tab"
          [class.is-on]="$index === place()"
          [attr.aria-selected]="$index === place()"
          (click)="choose.emit(tab)"
        >
          {{ tab.name }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .is-open::after {
      display: none;
    }
  `,
})
export class SortTabs {
  readonly tabs = input.required<readonly HomeSortTab[]>();
  readonly current = input<number>();
  /** Also for a tap on the chosen one, which asks anew. */
  readonly choose = output<HomeSortTab>();
  protected readonly place = computed(() => this.tabs().findIndex(({ index }) => index === this.current()));
}
