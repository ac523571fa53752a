/*
 * Shows the first and the current odds of each bookmaker, with a switch between all companies and
 * the mainstream ones. Paging, filter and keys come from CompanyRows; this class adds the request
 * and the table. A page comes from `source` where one is given, else from SpecialService, and both
 * ways end in the same shape with `rows`.
 */
import { Component } from '@angular/core';

import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { Segment } from '@app/ui/strips/segment';

import type { CompanyOdds } from '../catalog/detail-records';
import { type CompanyPage, CompanyRows } from './company-rows';

/** What every bookmaker offered at first and offers now. */
@Component({
  selector: 'dispersion-table',
  imports: [Segment, ListState, ListEnd],
  template: `
    <section class="k-card">
      <h2 class="k-sec">样本数据</h2>
      <k-seg [items]="companies" [current]="filter()" (currentChange)="choose($event)" />
      <div class="k-table" style="--cols: 84px 1fr 1fr">
        <div class="k-tr is-head"><span>机构</span><span>初始</span><span>即时</span></div>
        @for (row of list.rows(); track $index) {
          <div class="k-tr">
            <span class="k-cut"
              >{{ row.providerName }}
              @if (row.isPrimary) {
                <i class="k-tag">主</i>
              }
            </span>
            <span class="three">
              <i>{{ row.firstWinOdds }}</i><i>{{ row.firstDrawOdds }}</i
              ><i>{{ row.firstLoseOdds }}</i>
            </span>
            <span class="three">
              <i [class]="moved(row.winUpdown)">{{ row.winOdds }}</i>
              <i [class]="moved(row.drawUpdown)">{{ row.drawOdds }}</i>
              <i [class]="moved(row.loseUpdown)">{{ row.loseOdds }}</i>
            </span>
          </div>
        }
      </div>
      <k-list-state [list]="list" empty="暂无数据" />
      <k-list-end [list]="list" />
    </section>
  `,
  styleUrl: './company-table.css',
})
export class DispersionTable extends CompanyRows<CompanyOdds> {
  /**
   * The base class asks for new keys with this number, so it has to fit the request in `load`.
   */
  protected readonly type = 3;

  protected async load(page: number, mainstream: boolean, key?: string): Promise<CompanyPage<CompanyOdds>> {
    const source = this.source();
    // A given source already delivers `rows`, and it gets no key.
    if (source) return source(page, mainstream);
    // Only the list is renamed. The other fields stay, because the base class reads the page total
    // and the code from them.
    const { oddsList, ...answer } = await this.special.getOneMatchEuropeOdds(this.matchId(), page, mainstream, key);
    return { ...answer, rows: oddsList };
  }

  /** Comes as number or text. */
  protected moved(updown: number | string | undefined): string {
    // Text such as "-1" is compared as a number. A missing value becomes NaN, which is neither
    // above nor below 0, so it gets no class, just like 0.
    return Number(updown) > 0 ? 'is-up' : Number(updown) < 0 ? 'is-down' : '';
  }
}
