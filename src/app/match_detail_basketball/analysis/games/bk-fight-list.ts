/*
 * Shows a list of past games in the shared table and opens the game that the user chooses. Each
 * game goes through gameRow together with the target team, so the rows are computed anew when the
 * list or that team changes.
 */
import { Component, computed, inject, input } from '@angular/core';

import { rowsOf } from '@app/core/lists/rows-of';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { PastMatchTable } from '@app/ui/past-match-table/past-match-table';

import type { BkAnalysisMatch } from '../../data/past-games';
import { gameRow } from './game-rows';

/** Past games of one team, or of two against each other. */
@Component({
  selector: 'match-bk-fight-list',
  imports: [PastMatchTable],
  template: `<past-match-table [heads]="heads" [rows]="rows()" [click]="click()" (choose)="goMatchDetail($event.matchId)" />`,
})
export class BkFightListComponent {
  readonly #nav = inject(NavService);
  readonly list = input.required<readonly BkAnalysisMatch[]>();
  /** The team whose results the colours tell. */
  readonly targetTeamId = input.required<Id>();
  /** 2 for the form of one team. */
  readonly from = input<2>();

  protected readonly heads = ['日期', '客队', '对阵', '主队', '让分', '总分'];
  protected readonly rows = computed(() => rowsOf(this.list(), row => gameRow(row, this.targetTeamId())));
  /**
   * Handed to the table as its `click` input. Without `from`, the second value is used.
   */
  protected readonly click = computed(() => (this.from() === 2 ? 'lqbs-fenxi-jqzt-bslb' : 'lqbs-fenxi-lsjf-bslb'));

  protected goMatchDetail(matchId: Id): void {
    // Nothing waits for the navigation, so a failure is logged here and does not become an
    // unhandled rejection.
    void this.#nav.push('BkMatchDetailPage', { matchId }).catch(console.error);
  }
}
