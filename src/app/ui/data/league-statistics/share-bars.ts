/*
 * Draws each share as a column of figure, bar and label, aligned at the bottom so that the bars
 * can be compared. The kind of result chooses the colour; a share without one becomes `is-plain`,
 * which has no rule of its own and so keeps the brand colour.
 */
import { Component, input } from '@angular/core';

import type { Share } from './share';

/** Shares as standing bars, each under its figure. */
@Component({
  selector: 'share-bars',
  template: `
    @for (bar of bars(); track $index) {
      <span class="bar" [class]="'is-' + (bar.kind ?? 'plain')">
        <b>{{ bar.text }}</b>
        <i [style.height.px]="bar.percent * 0.85"></i>
        {{ bar.label }}
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: end;
      justify-content: space-around;
      min-height: 96px;
      padding-top: var(--k-3);
    }
    .bar {
      --c: var(--k-brand);
      display: grid;
      flex: 1;
      justify-items: center;
      font-size: var(--k-fs-meta);
      white-space: nowrap;
      color: var(--k-text-2);
    }
    b {
      font-size: var(--k-fs-tag);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    i {
      width: 14px;
      margin: 2px 0 var(--k-1);
      border-radius: 3px 3px 0 0;
      background: var(--c);
    }
    .is-win {
      --c: var(--k-win);
    }
    .is-draw {
      --c: var(--k-draw);
    }
    .is-lose {
      --c: var(--k-lose);
    }
  `,
})
export class ShareBars {
  /**
   * A bar is 0.85 px high per percent, so 40 gives 34 px and 100 gives 85 px. Nothing caps the
   * value, so it has to stay within 0 to 100.
   */
  readonly bars = input.required<readonly Share[]>();
}
