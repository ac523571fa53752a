/*
 * Shows an exchange's figures for a match with a paged list of big trades. The list drives the
 * loading: while no match is held, fetching a page goes through `#loadAll`, which also stores the
 * whole answer for the cards. Once a match is held, further pages and changes of order ask for the
 * trades alone. Until an answer is stored, the template shows the empty block, which is bound to
 * the same list.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';

import type { BigTrade } from '../../catalog/detail-records';
import { ExchangeTradesComponent } from '../../detail/exchange-trades';
import { renewPaid } from '../../detail/renew-paid';
import { TradeTable } from '../../detail/trade-table';
import { exchangeCards } from '../catalog/figure-cards';
import { FigureCardsView } from '../catalog/figure-cards-view';
import type { VipExchangeAnswer } from '../catalog/vip-records';
import { type TradeOrder, VipSpecialDataService } from '../catalog/vip-special-data-service';
import { membersOnly } from './members-only';

const BY_TIME = 1;

/** What the exchange trades on a match. The big trades may be read by time or by amount. */
@Component({
  selector: 'vip-exchange',
  imports: [EmptyBlock, ExchangeTradesComponent, FigureCardsView, ListEnd, TradeTable],
  template: `
    @if (answer(); as answer) {
      <figure-cards [cards]="cards()" />
      <exchange-trades [exchange]="answer">
        @if (trades.rows().length) {
          <trade-table [trades]="trades.rows()" [order]="trades.choice()" (orderChange)="changeOrder($event)" />
          <k-list-end [list]="trades" />
        }
      </exchange-trades>
    } @else {
      <k-empty-block [answer]="trades" />
    }
  `,
})
export class VipExchange implements OnInit {
  readonly #special = inject(VipSpecialDataService);
  readonly #alert = inject(AlertService);

  /** The exchange's own id of the match. */
  readonly qtId = input.required<string>();

  /**
   * Set only by `#loadAll`, and only when the answer holds a match or trades. It switches the
   * template from the empty block to the figures.
   */
  protected readonly answer = signal<VipExchangeAnswer | undefined>(undefined);
  protected readonly cards = computed(() => {
    const match = this.answer()?.bfMatch;
    return match ? exchangeCards(match) : [];
  });
  /**
   * Tests for the match, not just for an answer, to decide whether the figures are still needed. A
   * non-member's empty answer becomes an empty page and leaves `answer` as it was.
   */
  protected readonly trades = new PagedList<BigTrade, TradeOrder>(async (page, order) => {
    const { bfTradeMap } = this.answer()?.bfMatch
      ? accepted(await membersOnly(this.#alert, this.#special.queryBFMatchTradeRecords(this.qtId(), order, page)))
      : await this.#loadAll(order);
    return { rows: bfTradeMap?.bigtrade ?? [], hasNext: bfTradeMap?.hasNext };
  });

  constructor() {
    renewPaid(async () => {
      // The figures have to be reloaded explicitly: while a match is held, refreshing the list
      // asks for trades only and the cards would stay old. With no answer yet, the refresh below
      // goes through `#loadAll` by itself.
      if (this.answer()) await this.#loadAll(this.trades.choice());
      await this.trades.refresh();
    });
  }

  ngOnInit(): void {
    // The first load starts here and not in the constructor, because the loader reads the required
    // input `qtId`, which has no value until the inputs are set.
    this.changeOrder(BY_TIME);
  }

  protected changeOrder(order: TradeOrder): void {
    // Choosing the order that is already shown sends no request. A failure is told to the user
    // here, so the promise is not left with an unhandled rejection.
    if (order !== this.trades.choice()) this.trades.first(order).catch((error: unknown) => tellFailure(this.#alert, error));
  }

  async #loadAll(order: TradeOrder): Promise<VipExchangeAnswer> {
    // The page is fixed at 1, since this loads the figures along with the start of the list.
    const answer = accepted(await membersOnly(this.#alert, this.#special.queryBFMatchForNew(this.qtId(), order, 1)));
    // Without a membership it is empty, and the next login asks for all again.
    if (answer.bfMatch || answer.bfTradeMap) this.answer.set(answer);
    return answer;
  }
}
