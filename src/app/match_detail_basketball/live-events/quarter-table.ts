/*
 * Shows the score as a small grid, the away team above the home team. The figures all derive from
 * the match input, so a new match object renews the periods, the margins and the number of columns
 * together. The score texts hold the away side first, while a margin is home minus away.
 */
import { Component, computed, input } from '@angular/core';

import type { BkMatchDetail } from '../data/bk-match-detail';
import { marginOf, periodsOf } from './quarters';

/** The score by periods, with the difference and the sum of the whole match and of its first half. */
@Component({
  selector: 'quarter-table',
  template: `
    @let now = match();
    <div class="k-table" [style.--cols]="columns()">
      <div class="k-tr is-head">
        <span>球队</span>
        @for (period of periods(); track period.name) {
          <span>{{ period.name }}</span>
        }
        <span>分差</span><span>总分</span>
      </div>
      <div class="k-tr is-away">
        <b class="k-cut">{{ now.awayName }}</b>
        @for (period of periods(); track period.name) {
          <b [class.is-on]="period.isOn">{{ period.away }}</b>
        }
        <span>全:{{ whole().difference }}</span
        ><span>全:{{ whole().sum }}</span>
      </div>
      <div class="k-tr is-home">
        <b class="k-cut">{{ now.homeName }}</b>
        @for (period of periods(); track period.name) {
          <b [class.is-on]="period.isOn">{{ period.home }}</b>
        }
        <span>半:{{ half().difference }}</span
        ><span>半:{{ half().sum }}</span>
      </div>
    </div>
  `,
  styles: `
    .k-tr {
      gap: 2px;
      min-height: 34px;
      padding: 0;
      font-size: var(--k-fs-note);
    }
    .k-tr.is-head {
      position: static;
      min-height: 28px;
      font-size: var(--k-fs-meta);
    }
    .k-tr b {
      font-weight: var(--k-strong);
    }
    .k-tr:not(.is-head) > span {
      font-size: var(--k-fs-tag);
      white-space: nowrap;
      color: var(--k-text-2);
    }
    .is-away > b {
      color: var(--k-win);
    }
    .is-home > b {
      color: var(--k-lose);
    }
    .k-tr > .is-on {
      color: var(--k-live);
    }
  `,
})
export class QuarterTable {
  readonly match = input.required<BkMatchDetail>();
  protected readonly periods = computed(() => periodsOf(this.match()));
  /**
   * Place 5 of the score holds the whole match: 99:100 gives the difference 1 and the sum 199. A
   * draw has a dash for its difference.
   */
  protected readonly whole = computed(() => marginOf(this.match().score?.[5]));
  /**
   * Place 4 holds the first half: 51:49 gives -2 and 100.
   */
  protected readonly half = computed(() => marginOf(this.match().score?.[4]));
  /**
   * One column for the team, one for each period and two for the margins; one overtime makes the
   * repeat 5. The count has to follow periods(), or heads and cells would outnumber the columns.
   */
  protected readonly columns = computed(() => `minmax(52px, 1fr) repeat(${this.periods().length}, 28px) 42px 42px`);
}
