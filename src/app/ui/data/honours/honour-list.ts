/*
 * Draws a card with one row per title: logo, name, the seasons it was won in and, at the end, how
 * often. The rows come from `honours().value()`; when that yields nothing, the same answer goes to
 * the empty block, which takes the place of the rows. The figure at the end is never given from
 * outside but counted from the season names.
 */
import { Component, input } from '@angular/core';

import type { Loaded } from '@app/core/lists/latest-answer';

import { EmptyBlock } from '../../lists/empty-block';
import { TeamLogo } from '../../pictures/team-logo';

/**
 * Every field may be missing and the row is still drawn. Two season names give the figure 2;
 * without names the figure is left out, unless `countsNone` is set, which makes it 0.
 */
export interface Honour {
  honor?: string;
  leagueLogo?: string;
  /** When it was won, each time. */
  seasonNames?: readonly string[];
}

/** Titles with the seasons in which they were won; with the class `is-lined` each on a line of its own. */
@Component({
  selector: 'honour-list',
  imports: [EmptyBlock, TeamLogo],
  template: `
    <section class="k-card">
      <h2 class="k-sec">{{ heading() }}</h2>
      @for (honour of honours().value(); track $index) {
        <div class="honour">
          <team-logo [src]="honour.leagueLogo" [size]="32" />
          <div>
            <b>{{ honour.honor }}</b>
            <p>
              @for (season of honour.seasonNames; track $index) {
                <span>{{ season }}</span>
              }
            </p>
          </div>
          @if (honour.seasonNames?.length || countsNone()) {
            <em>{{ honour.seasonNames?.length ?? 0 }}</em>
          }
        </div>
      } @empty {
        <k-empty-block [answer]="honours()" />
      }
    </section>
  `,
  styles: `
    .honour {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-2) 0;
      border-top: 1px solid var(--k-line);
    }
    .k-sec + .honour {
      border-top: 0;
    }
    .honour > div {
      flex: 1;
      min-width: 0;
    }
    b {
      font-weight: var(--k-strong);
    }
    p {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--k-3);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    :host(.is-lined) p {
      flex-direction: column;
    }
    em {
      font-size: var(--k-fs-score);
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-gold-text);
    }
  `,
})
export class HonourList {
  readonly heading = input.required<string>();
  /**
   * The whole answer is passed in, not just its list, because the template needs both: the value
   * for the rows and the answer itself for the empty block.
   */
  readonly honours = input.required<Loaded<readonly Honour[]>>();
  /** A title without seasons shows a zero. */
  readonly countsNone = input(false);
}
