/*
 * Shows a row of options as a segmented control and tells the parent which value was tapped. The
 * bar keeps no choice of its own: `current` comes in, `choose` goes out, and the highlight moves
 * only when the parent passes the new value back.
 */
import { Component, computed, inject, input, output } from '@angular/core';

import { StatisticsService } from '@app/core/statistics/statistics-service';

export interface FilterOption {
  label: string;
  value: number;
  /** The click key, where a tap is reported. */
  click?: string;
}

/** The foot of tables and statistics: which matches count. */
@Component({
  selector: 'filter-bar',
  template: `
    <div class="k-seg" role="tablist" [style.--n]="options().length" [style.--i]="place()">
      @for (option of options(); track option.value) {
        <button
          class="k-seg-item"
          role="tab"
          [class.is-on]="option.value === current()"
          [attr.aria-selected]="option.value === current()"
          (click)="tap(option)"
        >
          {{ option.label }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      flex: none;
      padding: var(--k-1) var(--k-gutter) calc(var(--k-1) + var(--ion-safe-area-bottom, 0px));
      border-top: 1px solid var(--k-line);
      background: var(--k-surface);
    }
  `,
})
export class FilterBar {
  readonly options = input.required<readonly FilterOption[]>();
  readonly current = input.required<number>();
  /** Told with each tap. */
  readonly report = input<object>();
  /** Only for another value than the current one. */
  readonly choose = output<number>();
  readonly #statistics = inject(StatisticsService);
  /**
   * Feeds the CSS variable `--i`; it is -1 while no option has the current value.
   */
  protected readonly place = computed(() => this.options().findIndex(({ value }) => value === this.current()));

  protected tap({ value, click }: FilterOption): void {
    // Stands before the comparison, so a tap on the option that is already current is still
    // reported, though `choose` stays quiet.
    if (click) this.#statistics.reportTap(click, this.report());
    if (value !== this.current()) this.choose.emit(value);
  }
}
