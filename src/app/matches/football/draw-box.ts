/*
 * Shows one drawn issue from a single record: the sums on top, three prize lines, then the results
 * as a row of cells. The prize lines and the cells are derived from the bound record and work
 * themselves out again when another one is bound. Nothing is loaded or changed here.
 */
import { Component, computed, input } from '@angular/core';

import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { LotteryDraw } from '../data/match-detail-service';

/** How a fourteen-match issue was drawn: the results and what they paid. */
@Component({
  selector: 'draw-box',
  template: `
    @let record = draw();
    <p class="sums">
      <span>本期{{ game }}销量：{{ record.sfSales }}</span>
      <span>奖池滚存：{{ record.ticket }}</span>
    </p>
    <dl>
      @for (prize of prizes(); track prize.name) {
        <div class="prize">
          <dt>{{ prize.name }}</dt>
          <dd class="money">¥{{ prize.money }}</dd>
          <dd>{{ prize.count }}注</dd>
        </div>
      }
    </dl>
    <p class="results" aria-label="开奖结果">
      @for (result of lotteryNumArr(); track $index) {
        <b>{{ result }}</b>
      }
    </p>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--k-2);
      padding: var(--k-3) var(--k-gutter);
      background: var(--k-surface);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .sums {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 var(--k-3);
    }
    dl {
      margin: var(--k-2) 0;
    }
    .prize {
      display: grid;
      grid-template-columns: 1fr auto 88px;
      line-height: 24px;
    }
    .prize > dd {
      margin: 0;
      text-align: right;
    }
    .money {
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .results {
      display: grid;
      grid-template-columns: repeat(14, minmax(0, 1fr));
      gap: 3px;
    }
    .results > b {
      border-radius: var(--k-r-s);
      background: var(--k-brand-tint);
      line-height: 26px;
      text-align: center;
      color: var(--k-brand);
    }
  `,
})
export class DrawBox {
  readonly draw = input.required<LotteryDraw>();
  /**
   * Worked out once for each component, since the text doesn't depend on the draw.
   */
  protected readonly game = codeText('S9A1C4');
  /**
   * Splits at single spaces, so "3 1 0" gives three cells. Without a result the list is empty and
   * no cell is drawn. Results repeat, which is why the template tracks them by index.
   */
  protected readonly lotteryNumArr = computed(() => this.draw().result?.split(' ') ?? []);
  protected readonly prizes = computed(() => {
    const { firstPrizeMoney, firstPrizeNum, secondPrizeMoney, secondPrizeNum, rjPrizeMoney, rjPrizeNum } = this.draw();
    // The order here is the order on screen. The template tracks the lines by name, so the names
    // must stay distinct.
    return [
      { name: '一等奖金', money: firstPrizeMoney, count: firstPrizeNum },
      { name: '二等奖金', money: secondPrizeMoney, count: secondPrizeNum },
      { name: '任九奖金', money: rjPrizeMoney, count: rjPrizeNum },
    ];
  });
}
