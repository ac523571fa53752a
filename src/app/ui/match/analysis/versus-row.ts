import { Component, computed, input } from '@angular/core';

import { StatCompareItem } from '@app/core/sports/stat-compare-item';

type Value = number | string | null | undefined;

/**
 * What two teams have of the same thing, the left one red and the right one blue: `<versus-row name="射门" [left]="12" [right]="8" />`.
 * The greater value stands out. Missing ones and zeros are a dash.
 */
@Component({
  selector: 'versus-row',
  template: `
    <div class="k-duel is-vs">
      <span [class.is-ahead]="lead() > 0">{{ left() || '-' }}</span>
      <i class="k-duel-bar is-left" style="--c: var(--k-win)" [style.--v]="shares()[0]"></i>
      <b class="k-duel-name"
        >{{ name() }}
        @if (mark()) {
          <i>{{ mark() }}</i>
        }
      </b>
      <i class="k-duel-bar" style="--c: var(--k-lose)" [style.--v]="shares()[1]"></i>
      <span [class.is-ahead]="lead() < 0">{{ right() || '-' }}</span>
    </div>
    @if (notes(); as notes) {
      <div class="notes">
        <span>{{ notes[0] }}</span>
        <span>{{ notes[1] }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .k-duel {
      grid-template-columns: 44px 1fr 94px 1fr 44px;
    }
    .k-duel:has(b > i) {
      height: 44px;
    }
    .k-duel-name > i {
      display: block;
      font-size: var(--k-fs-tag);
      font-weight: var(--k-regular);
      line-height: 1.2;
      color: var(--k-text-3);
    }
    .is-ahead {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
    .is-ahead:last-child {
      color: var(--k-lose);
    }
    .notes {
      display: flex;
      justify-content: space-between;
      margin: -4px 0 var(--k-2);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class VersusRow {
  readonly name = input.required<string>();
  /** What the statistic is called in short, such as "EFG%". */
  readonly mark = input<string>();
  readonly left = input<Value>();
  readonly right = input<Value>();
  /** A quieter line under the two values. */
  readonly notes = input<readonly [left: string, right: string]>();
  /** The values are shares of a whole each, and not of each other. */
  readonly ofHundred = input(false);

  /** There is nothing to draw bars from. */
  readonly noBars = input(false);

  readonly #item = computed(() => new StatCompareItem(this.left(), this.right(), this.name()));
  protected readonly lead = computed(() => this.#item().bigFlag);
  protected readonly shares = computed(() => {
    const { home, away, homeRate, awayRate } = this.#item();
    if (this.noBars()) return [0, 0];
    return this.ofHundred() ? [home / 100, away / 100] : [homeRate, awayRate];
  });
}
