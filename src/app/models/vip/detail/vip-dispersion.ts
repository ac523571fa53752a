/*
 * Shows the dispersion of a match's odds twice: as summary cards, and as a table by bookmaker. The
 * two load separately. The cards come from a LatestAnswer keyed by the match id, while the table
 * calls `source` for its pages. Both requests go through `membersOnly`, so a visitor without
 * membership gets an alert and empty data instead of an error.
 */
import { Component, computed, inject, input } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { CompanyOdds } from '../../catalog/detail-records';
import type { CompanySource } from '../../detail/company-rows';
import { DispersionTable } from '../../detail/dispersion-table';
import { renewPaid } from '../../detail/renew-paid';
import { dispersionCards } from '../catalog/figure-cards';
import { FigureCardsView } from '../catalog/figure-cards-view';
import type { DispersionSummary } from '../catalog/vip-records';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { membersOnly } from './members-only';

/** How far the bookmakers' odds on a match lie apart, in sum and by bookmaker. */
@Component({
  selector: 'vip-dispersion',
  imports: [DispersionTable, EmptyBlock, FigureCardsView],
  template: `
    <figure-cards [cards]="cards()" />
    @if (!cards().length) {
      <k-empty-block [answer]="summary" />
    }
    <dispersion-table [matchId]="matchId()" [source]="source" />
  `,
})
export class VipDispersion {
  readonly #special = inject(VipSpecialDataService);
  readonly #alert = inject(AlertService);
  readonly matchId = input.required<string>();

  /**
   * Only the first entry of the list is used. If any step on the way is missing, as in the empty
   * answer for non-members, the value is undefined.
   */
  protected readonly summary = new LatestAnswer(
    this.matchId,
    async (matchId): Promise<DispersionSummary | undefined> =>
      (await membersOnly(this.#alert, this.#special.queryDiscreteDetail(matchId))).discreteListResult?.discreteNumberVOs?.[0]
        ?.discreteSimpleVO,
  );
  /**
   * The empty list matters: it makes the template show the empty block in place of the cards.
   */
  protected readonly cards = computed(() => {
    const data = this.summary.value();
    return data ? dispersionCards(data) : [];
  });
  /**
   * An arrow function, so `this` still holds when the table calls it. It reads the match id at the
   * time of each call.
   */
  protected readonly source: CompanySource<CompanyOdds> = async (page, mainstream) => {
    const { europeOddsList, isHasNext, ...answer } = await membersOnly(
      this.#alert,
      this.#special.queryOneMatchEuropeOdds(this.matchId(), mainstream, page),
    );
    // Missing when there are no more.
    const hasNext = !!isHasNext;
    // `rows` is undefined when the answer has no list. The other fields of the answer are passed
    // on unchanged.
    return { ...answer, rows: europeOddsList, hasNext };
  };

  constructor() {
    // Refreshes the summary only; the table's rows are not touched here.
    renewPaid(() => this.summary.refresh());
  }
}
