/*
 * Lays out projected content and a list of figures as one table row. The styles are unencapsulated
 * because they must also reach the projected b and small elements, and their class names keep them
 * to these rows.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';

import type { Id } from '@app/core/sports/sport';

/** Seven figures beside a season or a game. */
@Component({
  selector: '[figure-row]',
  template: `
    <ng-content />
    @for (figure of figures(); track $index) {
      <span>{{ figure }}</span>
    }
  `,
  styles: `
    .k-tr.figure-row {
      --cols: minmax(0, 1fr) repeat(7, 32px);
      width: 100%;
      min-height: 52px;
      padding: 0 var(--k-2) 0 var(--k-gutter);
      font-size: var(--k-fs-meta);
      line-height: var(--k-lh);
    }
    .k-tr.figure-row.is-head {
      min-height: 36px;
    }
    .figure-row.k-tr > :last-child {
      text-align: center;
    }
    .figure-row > b {
      font-size: 14px;
      color: var(--k-text);
    }
    .figure-row small {
      display: block;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'k-tr figure-row' },
})
export class FigureRow {
  /**
   * The grid has seven 32px columns after the first. A null or undefined figure still gets its
   * empty span, so later figures stay in their columns.
   */
  readonly figures = input.required<readonly (Id | null | undefined)[]>();
}
