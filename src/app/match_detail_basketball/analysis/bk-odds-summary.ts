/*
 * Loads the odds of one match when the component starts and turns them into rows for the shared
 * odds table. KINDS decides which records are read from the answer, how they are labelled and in
 * which order they appear, and the BkMatchOdds type is derived from it too. The rows signal starts
 * empty and is replaced once a load has brought at least one kind with prices.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import type { Id } from '@app/core/sports/sport';
import { oddsRow, type OddsRow, OddsSummaryTable, type Prices } from '@app/ui/match/analysis/odds-summary-table';
import { handicapText } from '@app/ui/pipes/handicap-pipe';

import { BkMatchDetailService } from '../data/bk-match-detail-service';

const KINDS = [
  { name: '胜负', record: 'bkOddsEurope', fields: ['awayWin', '', 'homeWin'], emptyLine: '' },
  {
    name: '让分',
    record: 'bkOddsLet',
    fields: ['awayWin', 'handicap', 'homeWin'],
    emptyLine: '',
    lineText: (line: string) => handicapText(line, 2),
  },
  { name: '总分', record: 'bkOddsBigsmall', fields: ['bigOdds', 'handicap', 'smallOdds'], emptyLine: '-' },
] as const;

export type BkMatchOdds = Partial<Record<(typeof KINDS)[number]['record'], Prices | null>>;

/** The odds of a basketball match. */
@Component({
  selector: 'bk-odds-summary',
  imports: [OddsSummaryTable],
  template: `<odds-summary-table [rows]="rows()" />`,
})
export class BkOddsSummary implements OnInit {
  readonly #service = inject(BkMatchDetailService);
  readonly matchId = input.required<Id>();
  protected readonly rows = signal<OddsRow[]>([]);

  ngOnInit(): void {
    void this.getBkMatchOdds();
  }

  /** A failed load changes nothing. */
  async getBkMatchOdds(): Promise<void> {
    // After a failure `catch` passes on what console.warn returns, which is undefined, so the
    // lookup below finds no prices.
    const odds = await this.#service.getBkMatchOdds<BkMatchOdds>(this.matchId()).then(sportsData).catch(console.warn);
    // The `record` key serves the lookup alone; the rest of the entry goes to oddsRow. A kind
    // without prices gives an empty array, which flatMap drops.
    const rows = KINDS.flatMap(({ record, ...kind }) => {
      const prices = odds?.[record];
      return prices ? oddsRow(kind, prices) : [];
    });
    if (rows.length) this.rows.set(rows);
  }
}
