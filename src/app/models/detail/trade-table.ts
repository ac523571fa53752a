/*
 * Shows exchange trades as a table of five columns, after `shown` has turned the codes of each
 * trade into words, a colour and a share. Rows keep the sequence of `trades`; nothing is sorted
 * here. A tap on a heading only emits the wanted order, and the parent has to pass in the new
 * `order` and the rearranged trades.
 */
import { Component, computed, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { BigTrade } from '../catalog/detail-records';

export const BUY = `${codeText('M2')}入`;
/**
 * Keyed by `indexType`. A code without an entry leaves the name and the colour of the row empty.
 */
const SIDES: Record<number, { name: string; color: string } | undefined> = {
  3: { name: '主胜', color: 'win' },
  1: { name: '平', color: 'draw' },
  0: { name: '客胜', color: 'lose' },
};
/**
 * There is no entry for 0, which stands in for a missing `tradeType`, so such a trade shows its
 * side alone.
 */
const ACTIONS: Record<number, string | undefined> = { 1: BUY, 2: '卖出' };

/** The big trades on an exchange. With an `order` the reader may change it. */
@Component({
  selector: 'trade-table',
  imports: [DateFormatPipe],
  template: `
    <div class="k-table" style="--cols: 1fr 1.2fr 0.8fr 1fr 1.3fr">
      <div class="k-tr is-head">
        @if (order(); as now) {
          <button class="sort" [class.is-on]="now === 2" (click)="orderChange.emit(2)">成交额 ↓</button>
        } @else {
          <span>成交额</span>
        }
        <span>属性</span><span>价位</span><span>占比</span>
        @if (order(); as now) {
          <button class="sort" [class.is-on]="now === 1" (click)="orderChange.emit(1)">时间 ↓</button>
        } @else {
          <span>时间</span>
        }
      </div>
      @for (trade of rows(); track $index) {
        <div class="k-tr">
          <span>{{ trade.amount }}</span>
          <span [class]="trade.color">{{ trade.kind }}</span>
          <span>{{ trade.odds }}</span>
          <span>{{ trade.share }}</span>
          <span>{{ trade.tradeDate | dateFormat: 'MM-dd HH:mm' }}</span>
        </div>
      }
    </div>
  `,
  styleUrl: './trade-table.css',
})
export class TradeTable {
  readonly trades = input.required<readonly BigTrade[]>();
  /** 1 the latest first, 2 the largest first. */
  readonly order = input<1 | 2>();
  readonly orderChange = output<1 | 2>();
  protected readonly rows = computed(() => this.trades().map(shown));
}

/**
 * With `indexType` 3, `tradeType` 2, an amount of 50 and a total of 200, the row reads 主胜卖出 in the
 * colour `win` with a share of 25.00%. A total that is missing or 0 gives a dash, which also
 * avoids dividing by it.
 */
function shown({ tradeType, indexType, amount, odds, totalAmount, tradeDate }: BigTrade) {
  const side = SIDES[indexType];
  return {
    amount,
    odds,
    tradeDate,
    color: side?.color ?? '',
    kind: `${side?.name ?? ''}${ACTIONS[tradeType ?? 0] ?? ''}`,
    share: totalAmount ? `${((100 * amount) / totalAmount).toFixed(2)}%` : '-',
  };
}
