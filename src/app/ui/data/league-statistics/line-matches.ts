/*
 * Shows a summary card with the number of matches and the bars of their results, and below it a
 * table with one button per match. All rows share the one `line` given to the component; only the
 * result against it differs from match to match. The data is shown as the owner prepares it, apart
 * from the date, and a tap emits the match's id.
 */
import { Component, input, output } from '@angular/core';

import type { Share } from './share';
import { ShareBars } from './share-bars';

export interface LineMatch {
  /**
   * Tracks the row and is what `choose` emits, so it must be unique in the list.
   */
  matchId: number | string;
  /**
   * The first five characters are cut off to drop the year: "2024-03-09" is shown as 03-09. A date
   * without a four-digit year and a separator in front would lose part of its day.
   */
  matchDate?: string;
  matchTime?: string;
  /** In the order in which the sport names them. */
  teams: readonly [string | undefined, string | undefined];
  score?: string;
  /**
   * `kind` picks the colour through the class `is-win`, `is-draw` or `is-lose`, and `label` is the
   * text. Without a result the row shows the line alone.
   */
  result?: Pick<Share, 'label' | 'kind'>;
}

/** Matches that were played at one line: how they came out against it, in all and each. */
@Component({
  selector: 'line-matches',
  imports: [ShareBars],
  template: `
    <section class="k-card">
      <h2 class="k-sec">
        赛果分布<span class="k-sec-note">已赛{{ total() }}场</span>
      </h2>
      @if (shares(); as bars) {
        <share-bars [bars]="bars" />
      }
    </section>
    <div class="k-table">
      <div class="k-tr is-head">
        <span>日期</span><span>对阵</span><span>{{ lineName() }}</span>
      </div>
      @for (match of matches(); track match.matchId) {
        <button class="k-tr" (click)="choose.emit(match.matchId)">
          <span class="when">{{ match.matchDate?.slice(5) }}<br />{{ match.matchTime }}</span>
          <span class="teams">
            <span>{{ match.teams[0] }}</span><b>{{ match.score }}</b
            ><span>{{ match.teams[1] }}</span>
          </span>
          <span>
            {{ line() }}
            @if (match.result; as result) {
              <b [class]="'is-' + result.kind">{{ result.label }}</b>
            }
          </span>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .k-table {
      --cols: 48px minmax(0, 1fr) var(--line-width, 64px);
    }
    .k-tr {
      width: 100%;
      min-height: 52px;
      font-size: var(--k-fs-note);
    }
    .when {
      font-size: var(--k-fs-meta);
      line-height: 17px;
      color: var(--k-text-3);
    }
    .teams {
      display: grid;
      grid-template-columns: minmax(0, 1fr) var(--score-width, 44px) minmax(0, 1fr);
      align-items: center;
      font-size: 14px;
      line-height: 1.25;
    }
    .teams > :first-child {
      text-align: right;
    }
    .teams > :last-child {
      text-align: left;
    }
    b {
      font-weight: var(--k-strong);
    }
    .is-win {
      color: var(--k-win);
    }
    .is-draw {
      color: var(--k-draw);
    }
    .is-lose {
      color: var(--k-lose);
    }
  `,
})
export class LineMatches {
  /**
   * Only these become rows. The count in the heading comes from `total` and not from this list's
   * length, so the two may differ.
   */
  readonly matches = input.required<readonly LineMatch[]>();
  /** How many there are, those not loaded yet among them. */
  readonly total = input<number | string>();
  /** Missing when only one kind of result is listed. */
  readonly shares = input<readonly Share[]>();
  readonly lineName = input.required<string>();
  /**
   * Repeated in each row under the head `lineName`.
   */
  readonly line = input.required<string>();
  readonly choose = output<number | string>();
}
