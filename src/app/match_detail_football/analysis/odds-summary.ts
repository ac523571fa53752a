/*
 * Turns a match's odds answer into table rows and hands them to odds-summary-table through a
 * signal. The request starts once at init, and its data runs through oddsRows, which follows the
 * order of ROWS.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { oddsRow, type OddsRow, OddsSummaryTable, type Prices } from '@app/ui/match/analysis/odds-summary-table';

/** Opening and live odds of the three kinds, in ten-thousandths; lines are texts. */
export interface MatchOddsSummary {
  oddsEurope?: Prices;
  oddsAsia?: Prices;
  oddsBigsmall?: Prices;
}

const ROWS = [
  { name: '胜负', record: 'oddsEurope', fields: ['homeWin', 'draw', 'awayWin'], emptyLine: '' },
  { name: '让球', record: 'oddsAsia', fields: ['homeWin', 'handicap', 'awayWin'], emptyLine: '' },
  { name: '进球', record: 'oddsBigsmall', fields: ['bigOdds', 'handicap', 'smallOdds'], emptyLine: '-' },
] as const;

/**
 * flatMap drops a kind without prices, since an empty array adds nothing: odds with only oddsAsia
 * give the single row 让球, and {} gives no rows.
 */
export function oddsRows(odds: MatchOddsSummary): OddsRow[] {
  return ROWS.flatMap(({ record, ...kind }) => {
    const prices = odds[record];
    return prices ? oddsRow(kind, prices) : [];
  });
}

/** The odds of a football match. */
@Component({
  selector: 'odds-summary',
  imports: [OddsSummaryTable],
  template: `<odds-summary-table [rows]="rows()" />`,
})
export class OddsSummary implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly matchId = input.required<Id>();
  protected readonly rows = signal<OddsRow[]>([]);

  ngOnInit(): void {
    void this.getMatchOdds();
  }

  /** A failed load changes nothing. */
  async getMatchOdds(): Promise<void> {
    // console.warn returns undefined, so a failed request goes on as {} and ends as an empty list,
    // which the length check keeps from replacing the rows.
    const odds = await this.#data.getMatchOdds<MatchOddsSummary>(this.matchId()).then(sportsData).catch(console.warn);
    const rows = oddsRows(odds ?? {});
    if (rows.length) this.rows.set(rows);
  }
}
