import { Component, computed, inject, input, type OnInit } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { KellyRow } from '../../catalog/detail-records';
import type { PredictionData } from '../../catalog/prediction-data';
import type { CompanySource } from '../../detail/company-rows';
import { KellyTable } from '../../detail/kelly-table';
import { kellyCards, kellyRowOf } from '../catalog/figure-cards';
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
      <k-empty-block [loading]="summary.loading()" />
    }
    <kelly-table [matchId]="matchId()" [source]="source" [withChoice]="false" />
  `,
})
export class VipKelly implements OnInit {
  readonly #special = inject(VipSpecialDataService);
  readonly matchId = input.required<string>();

  protected readonly summary = new LatestAnswer<PredictionData['predictionKellyJsonDo']>();
  protected readonly cards = computed(() => {
    const data = this.summary.value();
    return data ? kellyCards(kellyRowOf(data)) : [];
  });
  protected readonly source: CompanySource<KellyRow> = async page => {
    const { kellyDetailResult, ...answer } = await membersOnly(this.#special.queryKellyDetailEuropeOdds(this.matchId(), page));
    return { ...answer, rows: kellyDetailResult?.matchKellyVOs };
  };

  ngOnInit(): void {
    // The table says what went wrong.
    this.summary
      .ask(async () => (await this.#special.queryKellyDetail(this.matchId())).data?.data?.predictionKellyJsonDo)
      .catch((error: unknown) => console.error(error));
  }
}
