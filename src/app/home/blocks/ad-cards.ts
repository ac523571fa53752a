/*
 * Lays out advertising pictures in rows and, on a tap, reports the click and then opens the card's
 * target. The host may replace how a tap is reported, while the opening is left to the home
 * service. Rows are derived from the cards, so a new list of cards rearranges them by itself.
 */
import { Component, computed, inject, input } from '@angular/core';

import { StatisticsService } from '@app/core/statistics/statistics-service';

import { HomeService } from '../home-service';
import type { HomeAdItem } from '../records';

/**
 * Sent along with each report of the default kind.
 */
const NAME = '后台配置项-专家卡片';

/** Pictures that lead somewhere: one or two in a row; of more the first alone, the others below it. */
@Component({
  selector: 'ad-cards',
  template: `
    @for (row of rows(); track $index) {
      <div class="row">
        @for (card of row; track card.id) {
          <button [attr.aria-label]="card.firstTitle || '活动'" (click)="open(card, $index)">
            <img alt="" loading="lazy" decoding="async" [src]="card.picUrl" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--k-2);
      margin-bottom: var(--k-2);
      padding: var(--k-3) var(--k-gutter);
      background: var(--k-surface);
    }
    .row {
      display: flex;
      gap: var(--k-2);
    }
    button {
      flex: 1;
      min-width: 0;
      min-height: var(--k-hit);
      padding: 0;
      background: none;
    }
    button:active {
      opacity: 0.6;
    }
    img {
      display: block;
      width: 100%;
      border-radius: var(--k-r-m);
      background: var(--k-press);
      aspect-ratio: 343 / 120;
      object-fit: cover;
    }
  `,
})
export class AdCards {
  readonly #home = inject(HomeService);
  readonly #statistics = inject(StatisticsService);

  readonly items = input.required<readonly HomeAdItem[]>();
  /** What a tap on a card is reported as. */
  readonly clickOf = input<(card: HomeAdItem, place: number) => [key: string, params: object]>((_, place) => [
    place ? 'fxzjby' : 'fxzjtc',
    { index: place + 1, admin: NAME },
  ]);
  /**
   * Two cards give one row of two. Four give a row of one and a row of three, because everything
   * after the first shares the second row.
   */
  protected readonly rows = computed(() => (this.items().length > 2 ? [this.items().slice(0, 1), this.items().slice(1)] : [this.items()]));

  protected open(card: HomeAdItem, place: number): void {
    // The function input is read first and then called; its pair is spread into key and
    // parameters.
    this.#statistics.reportTap(...this.clickOf()(card, place));
    this.#home.open(card);
  }
}
