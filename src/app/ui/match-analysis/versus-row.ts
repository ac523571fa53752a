import { Component, computed, input } from '@angular/core';

/** Numbers and texts such as "55%" alike; nothing for what is none. */
const amount = (value: Value): number => parseFloat(String(value ?? '')) || 0;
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
      <b class="k-duel-name">{{ name() }}</b>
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
      grid-template-columns: 44px 1fr 78px 1fr 44px;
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
  readonly left = input<Value>();
  readonly right = input<Value>();
  /** A quieter line under the two values. */
  readonly notes = input<readonly [left: string, right: string]>();
  /** The values are shares of a whole each, and not of each other. */
  readonly ofHundred = input(false);

  /** There is nothing to draw bars from. */
  readonly noBars = input(false);

  protected readonly lead = computed(() => amount(this.left()) - amount(this.right()));
  protected readonly shares = computed(() => {
    const values = [amount(this.left()), amount(this.right())] as const;
    const whole = this.noBars() ? 0 : this.ofHundred() ? 100 : values[0] + values[1];
    return values.map(value => (whole ? value / whole : 0));
  });
}
