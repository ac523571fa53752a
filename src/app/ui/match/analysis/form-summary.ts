/*
 * Lays out two teams' figures in rows, pairing the two lists of `rates` by place and not by name.
 * The left list leads: where the right one is shorter, its value is missing and its note empty,
 * and surplus right entries are not drawn. Bars are measured against a hundred, so 60% and 30%
 * fill 0.6 and 0.3 and not two thirds and one third. The "VS" comes after the second average, so
 * `averages` has to hold the left team's two first.
 */
import { Component, input } from '@angular/core';

import type { Figure } from './fight-summary';
import { VersusRow } from './versus-row';

/** The last matches of two teams, set against each other. */
@Component({
  selector: 'form-summary',
  imports: [VersusRow],
  template: `
    <div class="names">
      <b>{{ names()[0] }}</b>
      <span>{{ count() ? '近' + count() + '场' : '' }}</span>
      <b>{{ names()[1] }}</b>
    </div>
    @let right = rates()[1];
    @for (rate of rates()[0]; track rate.name) {
      <versus-row
        [ofHundred]="true"
        [name]="rate.name"
        [left]="rate.value"
        [right]="right[$index]?.value"
        [notes]="[rate.note, right[$index]?.note ?? '']"
      />
    }
    <div class="k-figures">
      @for (average of averages(); track $index) {
        <span
          >{{ average.name }}<b>{{ average.value }}</b></span
        >
        @if ($index === 1) {
          <i>VS</i>
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .names {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto minmax(0, 1fr);
      gap: var(--k-2);
      padding: var(--k-1) 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    .names > b {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
    .names > b:last-child {
      text-align: right;
      color: var(--k-lose);
    }
    .k-figures {
      grid-template-columns: 1fr 1fr auto 1fr 1fr;
      margin-top: var(--k-1);
    }
    .k-figures b {
      font-size: var(--k-fs-odds);
    }
  `,
})
export class FormSummary {
  readonly names = input.required<readonly [left: string, right: string]>();
  /**
   * Missing or 0 leaves the middle text empty; its element stays, so that the second name keeps
   * its grid column.
   */
  readonly count = input<number>();
  /** The same of both teams. */
  readonly rates = input.required<readonly [left: readonly Figure[], right: readonly Figure[]]>();
  /** Two for each team, mirrored. */
  readonly averages = input.required<readonly { name: string; value: number | string }[]>();
}
