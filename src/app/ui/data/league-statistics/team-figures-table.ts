/*
 * Draws a wide table whose first column, rank and team, sticks to the left edge while the host
 * scrolls sideways. That column has a background of its own, since the figures would otherwise
 * show through as they pass beneath it. Each line is a separate flex row, so the columns line up
 * through equal cells of at least 42px and not through a shared grid.
 */
import { Component, input } from '@angular/core';

import { TeamLogo } from '../../pictures/team-logo';

/**
 * An undefined `logo` leaves the crest out altogether, whereas null still draws the logo
 * component, with null as its source.
 */
export interface TeamFigures {
  name: string;
  /** Nothing: the table shows no crests. */
  logo?: string | null;
  /**
   * Should have as many entries as there are heads. A missing one would let the remaining cells
   * grow wider and slip out from under their heads.
   */
  values: readonly (string | number)[];
}

/** Teams by rank with many columns of figures: rank and team stay while the figures scroll sideways. */
@Component({
  selector: 'team-figures',
  imports: [TeamLogo],
  template: `
    <div class="line is-head">
      <span class="team"><i>排名</i>球队</span>
      @for (head of heads(); track $index) {
        <span class="figure">{{ head }}</span>
      }
    </div>
    @for (row of rows(); track $index) {
      <div class="line">
        <span class="team">
          <i [class.is-first]="$index < 3">{{ $index + 1 }}</i>
          @if (row.logo !== undefined) {
            <team-logo [src]="row.logo" [size]="20" />
          }
          <b class="k-cut">{{ row.name }}</b>
        </span>
        @for (value of row.values; track $index) {
          <span class="figure">{{ value }}</span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-x: auto;
      background: var(--k-surface);
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }
    .line {
      display: flex;
      width: max-content;
      min-width: 100%;
      min-height: var(--k-hit);
      padding-right: var(--k-2);
      border-bottom: 1px solid var(--k-line);
      font-size: var(--k-fs-odds);
    }
    .is-head {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .team {
      position: sticky;
      z-index: 1;
      left: 0;
      display: flex;
      flex: none;
      align-items: center;
      gap: var(--k-1);
      width: 128px;
      padding-left: var(--k-gutter);
      background: var(--k-surface);
    }
    .team > i {
      flex: none;
      width: 24px;
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-text-3);
    }
    .is-head i {
      font-weight: var(--k-regular);
    }
    .team > .is-first {
      color: var(--k-red);
    }
    .team > b {
      font-weight: var(--k-regular);
    }
    .figure {
      display: grid;
      flex: 1 0 42px;
      place-items: center;
      text-align: center;
      white-space: pre;
    }
  `,
})
export class TeamFiguresTable {
  /**
   * The rank is the row's position plus one, so the rows must arrive sorted, best first. Teams
   * with equal figures still get different ranks, and the first three positions are red.
   */
  readonly rows = input.required<readonly TeamFigures[]>();
  /** A line break in a head starts its second line. */
  readonly heads = input.required<readonly string[]>();
}
