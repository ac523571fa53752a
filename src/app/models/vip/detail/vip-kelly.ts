/*
 * Shows the Kelly figures of a match as summary cards and as a table by bookmaker, loaded by
 * separate requests. The summary is keyed by the match id, and its cards give way to an empty
 * block when there are none. The table gets its pages through `source`. Both paths go through
 * `membersOnly`, which replaces a refusal for lack of membership with an empty answer.
 */
import { Component, computed, inject, input } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { KellyRow } from '../../catalog/detail-records';
import type { CompanySource } from '../../detail/company-rows';
import { KellyTable } from '../../detail/kelly-table';
import { kellyFiguresOf } from '../../catalog/summaries';
import { renewPaid } from '../../detail/renew-paid';
import { kellyCards } from '../catalog/figure-cards';
import { FigureCardsView } from '../catalog/figure-cards-view';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { membersOnly } from './members-only';

/** The Kelly indexes of a match, in sum and by bookmaker. */
@Component({
  selector: 'vip-kelly',
  imports: [EmptyBlock, FigureCardsView, KellyTable],
  template: `
    <figure-cards [cards]="cards()" />
    @if (!cards().length) {
      <k-empty-block [answer]="summary" />
    }
    <kelly-table [matchId]="matchId()" [source]="source" [withChoice]="false" />
  `,
})
export class VipKelly {
  readonly #special = inject(VipSpecialDataService);
  readonly #alert = inject(AlertService);
  readonly matchId = input.required<string>();

  /**
   * The figures lie two `data` levels deep. A gap at either level gives undefined, and so no
   * cards.
   */
  protected readonly summary = new LatestAnswer(
    this.matchId,
    async matchId => (await membersOnly(this.#alert, this.#special.queryKellyDetail(matchId))).data?.data?.predictionKellyJsonDo,
  );
  protected readonly cards = computed(() => {
    const data = this.summary.value();
    return data ? kellyCards(kellyFiguresOf(data)) : [];
  });
  /**
   * Takes no `mainstream` argument, because the request has no such parameter and the template
   * turns the choice off. `hasNext` already has the name that the table's source returns, so it
   * passes through with the rest of the answer.
   */
  protected readonly source: CompanySource<KellyRow> = async page => {
    const { kellyDetailResult, ...answer } = await membersOnly(this.#alert, this.#special.queryKellyDetailEuropeOdds(this.matchId(), page));
    return { ...answer, rows: kellyDetailResult?.matchKellyVOs };
  };

  constructor() {
    // Renews the cards only; the rows of the table are not touched here.
    renewPaid(() => this.summary.refresh());
  }
}
