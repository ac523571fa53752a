/*
 * Shows a `ScoreLine` as it is when it is a text, else as two numbers with a dash between them,
 * where the sign of `lead` decides which is greyed.
 */
import { Component, computed, input } from '@angular/core';

import type { ScoreLine } from './pairing';

/** A line of a score; the smaller of its two numbers is grey. */
@Component({
  selector: 'score-text',
  template: `
    @let line = score();
    @if (isText(line)) {
      {{ line }}
    } @else {
      <i [class.is-less]="lead() < 0">{{ line.home }}</i>-<i [class.is-less]="lead() > 0">{{ line.away }}</i>
    }
  `,
  styles: `
    :host {
      display: block;
      white-space: nowrap;
    }
    i {
      font-style: normal;
    }
    .is-less {
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
  `,
})
export class ScoreText {
  readonly score = input.required<ScoreLine>();
  protected readonly isText = (line: ScoreLine): line is string => typeof line === 'string';
  /**
   * The difference is taken between numbers, as the sides are strings: 10 against 9 gives 1, so
   * the away side is grey. A draw gives 0 and greys neither, and so does NaN from a side that is
   * no number.
   */
  protected readonly lead = computed(() => {
    const line = this.score();
    return this.isText(line) ? 0 : Number(line.home) - Number(line.away);
  });
}
