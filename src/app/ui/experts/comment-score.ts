/*
 * Turns a score into a row of star icons and a figure with one decimal, or into nothing at all.
 * The input is made a number once, and both the stars and the figure are taken from that number.
 */
import { Component, computed, input } from '@angular/core';

import type { IconName } from '../icon/names';

const MOST = 5;

/** What buyers think of an expert: five stars and the figure. */
@Component({
  selector: 'comment-score-component',
  template: `
    @if (stars(); as stars) {
      @for (star of stars; track $index) {
        <svg class="k-ico" aria-hidden="true"><use [attr.href]="'#' + star" /></svg>
      }
      <b>{{ score().toFixed(1) }}</b>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      color: var(--k-gold);
    }
    svg {
      font-size: 14px;
    }
    b {
      margin-left: 4px;
      font-weight: var(--k-strong);
      color: var(--score, var(--k-gold-text));
    }
  `,
})
export class CommentScoreComponent {
  readonly commentScore = input<number | string | null | undefined>();
  protected readonly score = computed(() => Number(this.commentScore()));
  protected readonly stars = computed((): IconName[] | undefined => {
    const score = this.score();
    // Catches 0, null, undefined and text that is no number (NaN), so the figure isn't drawn for
    // them either.
    if (!score) return undefined;
    // A star is full once the score reaches its end, and half for any part of it: 3.2 gives three
    // full, one half as 3 < 3.2, and one outline.
    return Array.from({ length: MOST }, (_, place) => (place + 1 <= score ? 'star' : place < score ? 'star-half' : 'star-outline'));
  });
}
