/*
 * Draws each streak as a pair, the present length in the colour of its result and the longest one
 * beside it. The tag for a broken record needs a present length above the record: 6 against 5
 * shows it, 5 against 5 doesn't.
 */
import { Component, input } from '@angular/core';

import type { Streak } from './streak';

/**
 * From the result to the CSS class that colours its length. A result other than 0, 1 or 3 gets no
 * class and keeps the default colour.
 */
const COLORS: Record<number, string | undefined> = { 0: 'lose', 1: 'draw', 3: 'win' };

/** The streak of one team or both, each beside the longest that the team ever had. */
@Component({
  selector: 'streak-cells',
  template: `
    @for (streak of streaks(); track streak.text) {
      <div>
        <span [class]="colors[streak.result]">
          {{ streak.text }}<b>{{ streak.now }}场</b>
          @if (streak.now > streak.record) {
            <i class="k-tag is-red">破纪录</i>
          }
        </span>
        <span
          >历史最高<b>{{ streak.record }}场</b></span
        >
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      padding: var(--k-2) 0;
      border-radius: var(--k-r-m);
      background: var(--k-well);
    }

    div {
      display: flex;
      flex: 1;
      justify-content: space-evenly;
    }

    div + div {
      border-left: 1px solid var(--k-line);
    }

    span {
      display: grid;
      justify-items: center;
      align-content: start;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }

    b {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }

    .win b {
      color: var(--k-win);
    }

    .draw b {
      color: var(--k-draw);
    }

    .lose b {
      color: var(--k-lose);
    }
  `,
})
export class StreakCells {
  /**
   * The loop tracks by text, so the texts must differ; those from streaksOf do, by 主 and 客.
   */
  readonly streaks = input.required<readonly Streak[]>();
  protected readonly colors = COLORS;
}
