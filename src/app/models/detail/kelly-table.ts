/*
 * Lists the Kelly figures of each bookmaker in two views over the same rows: the indexes with a
 * rate, or the variances. The base class supplies the list, the filter and the match, and this
 * class adds the loading of a page and the template. Each loaded record goes through shown, which
 * formats the figures and decides which ones are lit, for both views at once. Switching the view
 * therefore only swaps columns and needs no new request.
 */
import { Component, input, signal } from '@angular/core';

import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { codeText } from '@app/ui/pipes/code-text-pipe';
import { Segment } from '@app/ui/strips/segment';

import type { KellyRow } from '../catalog/detail-records';
import { percent, twoDecimals } from '../catalog/summary-table';
import { type CompanyPage, CompanyRows } from './company-rows';
import { closestKelly, smallest } from '../catalog/kelly-picks';

/**
 * The moment is the start of the field names that shown reads, such as initialWinKelly, so it must
 * match the record's spelling. The order also counts: the variance view has one column for each,
 * under the heads 初始 and 即时.
 */
const MOMENTS = [
  { moment: 'initial', word: '初' },
  { moment: 'immediate', word: '即' },
] as const;

/**
 * A table row with its texts and marks ready, so that the template compares nothing. It holds one
 * line for each of MOMENTS, and a line carries the figures of both views.
 */
interface Shown {
  provider: string;
  lines: {
    word: string;
    kelly: { text: string; isOn: boolean }[];
    rate: string;
    variances: { text: number | undefined; isOn: boolean }[];
  }[];
}

/** The Kelly indexes of every bookmaker, or how far they lie apart. */
@Component({
  selector: 'kelly-table',
  imports: [Segment, ListState, ListEnd],
  template: `
    <section class="k-card">
      <h2 class="k-sec">样本数据</h2>
      <k-seg [items]="[kellyWord, '方差']" [(current)]="view" />
      @if (withChoice()) {
        <k-seg [items]="companies" [current]="filter()" (currentChange)="choose($event)" />
      }
      <div class="k-table" [style.--cols]="view() ? '72px 1fr 1fr' : '72px 1fr 56px'">
        <div class="k-tr is-head">
          <span>机构</span>
          <span>{{ view() ? '初始' : kellyWord }}</span>
          <span>{{ view() ? '即时' : rateWord }}</span>
        </div>
        @for (row of list.rows(); track $index) {
          <div class="k-tr is-two">
            <span class="k-cut">{{ row.provider }}</span>
            @if (view()) {
              @for (line of row.lines; track line.word) {
                <span class="three">
                  @for (value of line.variances; track $index) {
                    <i [class.is-on-value]="value.isOn">{{ value.text }}</i>
                  }
                </span>
              }
            } @else {
              <span>
                @for (line of row.lines; track line.word) {
                  <span class="line">
                    <i>{{ line.word }}</i>
                    @for (value of line.kelly; track $index) {
                      <i [class.is-on-value]="value.isOn">{{ value.text }}</i>
                    }
                  </span>
                }
              </span>
              <span class="k-pair">
                @for (line of row.lines; track line.word) {
                  <span>{{ line.rate }}</span>
                }
              </span>
            }
          </div>
        }
      </div>
      <k-list-state [list]="list" empty="暂无数据" />
      <k-list-end [list]="list" />
    </section>
  `,
  styleUrl: './company-table.css',
})
export class KellyTable extends CompanyRows<Shown, KellyRow> {
  /** The source tells the mainstream companies apart. */
  readonly withChoice = input(true);
  protected readonly type = 2;
  /**
   * The place in the first strip: 0 shows the indexes, 1 the variances. The template tests it as
   * true or false, so a third view would need more than another item.
   */
  protected readonly view = signal(0);
  protected readonly kellyWord = codeText('K1L1');
  protected readonly rateWord = codeText('F6H2L3');

  /**
   * Gets a page from the source where one is given, and otherwise from the service, which is also
   * the only one to receive the key. Both answers take the same shape: the records become rows
   * under one name, and whatever else came with them is passed on as it is. Missing records stay
   * undefined and don't turn into an empty list.
   */
  protected async load(page: number, mainstream: boolean, key?: string): Promise<CompanyPage<Shown>> {
    const source = this.source();
    if (source) {
      const { rows, ...answer } = await source(page, mainstream);
      return { ...answer, rows: rows?.map(shown) };
    }
    const { matchKellyVOs, ...answer } = await this.special.getkellyDetail(this.matchId(), page, mainstream, key);
    return { ...answer, rows: matchKellyVOs?.map(shown) };
  }
}

function shown(row: KellyRow): Shown {
  // Each moment is judged by itself, so a bookmaker can have one index lit at the start and a
  // different one now. The three figures are in the order win, draw, lose throughout. An index is
  // lit by its value, so equal ones light together, and the check for undefined keeps missing
  // indexes dark when there is no pick either. Variances are lit by place instead, since smallest
  // gives its marks in the order of the list it got.
  const lines = MOMENTS.map(({ moment, word }) => {
    const pick = closestKelly(row, moment);
    const variances = [row[`${moment}WinVariance`], row[`${moment}DrawVariance`], row[`${moment}LoseVariance`]];
    const marks = smallest(variances);
    return {
      word,
      kelly: [row[`${moment}WinKelly`], row[`${moment}DrawKelly`], row[`${moment}LoseKelly`]].map(index => ({
        text: twoDecimals(index),
        isOn: index !== undefined && index === pick,
      })),
      rate: percent(row[`${moment}LostRate`]),
      variances: variances.map((text, i) => ({ text, isOn: !!marks[i] })),
    };
  });
  return { provider: row.oddsProvider, lines };
}
