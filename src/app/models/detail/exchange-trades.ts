/*
 * Shows the amounts traded on each outcome of a match and its big trades. The data comes from the
 * `exchange` input or else from a request by the prediction's id at the provider, and `#answer`
 * joins the two. The charts are computed from it and are undefined when their amounts add up to 0,
 * which lets the template leave them out. Colours, names and amounts are matched by position, in
 * the order home win, draw, away win.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { EChartsCoreOption } from 'echarts/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { ExchangeAnswer, ExchangeMatch } from '../catalog/detail-records';
import type { ModelPrediction } from '../catalog/model-records';
import { SpecialService } from '../catalog/special-service';
import { addCommas, amountsOf, axisAmount, bigTradesOf, boughtOf, soldOf, sumOf, wholeShares } from './exchange-figures';
import { ModelChart } from './model-chart';
import { BUY, TradeTable } from './trade-table';

/**
 * These are names of CSS variables in the order of OUTCOMES; the charts pick them by index.
 */
const COLORS = ['--k-win', '--k-draw', '--k-lose'];
const OUTCOMES = [
  { name: '胜', color: 'win' },
  { name: '平', color: 'draw' },
  { name: '负', color: 'lose' },
];

/** What the exchange trades on a match: how much on each outcome, and the big trades. */
@Component({
  selector: 'exchange-trades',
  imports: [ModelChart, EmptyBlock, TradeTable],
  templateUrl: './exchange-trades.html',
  styleUrl: './exchange-trades.css',
})
export class ExchangeTradesComponent {
  readonly #special = inject(SpecialService);
  readonly #alert = inject(AlertService);

  readonly prediction = input<ModelPrediction>();
  readonly validKey = input<string>();
  /** For pages that have the data already, and put a table of the big trades inside. */
  readonly exchange = input<ExchangeAnswer>();
  /**
   * Tells the parent about a match that was loaded here; data given through `exchange` isn't sent
   * back.
   */
  readonly traded = output<ExchangeMatch | undefined>();
  /** No signal of its own: a newer prediction of the same match asks anew. */
  readonly #exchangeId = (): number | undefined => this.prediction()?.qiutanMatchId;
  readonly #loaded = new LatestAnswer<ExchangeAnswer, number>(
    this.#exchangeId,
    async id => {
      // The key is read when the request starts, so it is the one that the input holds at that
      // time.
      const answer = await this.#special.getBFData(id, this.validKey());
      this.traded.emit(answer.bfMatch);
      return answer;
    },
    error => void tellFailure(this.#alert, error),
  );
  /** What is missing where a block stays empty. */
  protected readonly missing = computed(() => (this.exchange() || !this.#exchangeId() ? undefined : this.#loaded));
  /**
   * Given data wins over loaded data, even if both are there.
   */
  readonly #answer = computed(() => this.exchange() ?? this.#loaded.value());

  protected readonly commas = addCommas;
  protected readonly buyWord = BUY;

  /** The amounts that the model worked with, else those of now. */
  protected readonly volume = computed(() => {
    // The model's record wins as soon as it exists. If its amounts are all 0 there is no way back
    // to those of now, and the block stays empty.
    const amounts = amountsOf(this.prediction()?.data?.predictionBfJsonDo ?? this.#answer()?.bfMatch);
    const total = sumOf(amounts);
    if (!total) return undefined;
    // Each share is rounded by itself, so three equal amounts show 33.3% each, or 33.33% with
    // given data.
    const rows = OUTCOMES.map((outcome, i) => ({
      ...outcome,
      amount: amounts[i] ?? 0,
      share: `${(((amounts[i] ?? 0) / total) * 100).toFixed(this.exchange() ? 2 : 1)}%`,
    }));
    // `ring` is declared below the class, which works because this runs only after the whole
    // module has been loaded.
    return { total, rows, ring: ring('成交量', rows) };
  });

  protected readonly bigVolume = computed(() => {
    const amounts = bigTradesOf(this.#answer()?.bfMatch);
    const total = sumOf(amounts);
    if (!total) return undefined;
    // The labels use these shares and not the chart's own percentages, so that they add up to 100.
    const shares = wholeShares(amounts);
    const data = ['主胜', '平局', '主负'].map((name, i) => ({
      name,
      value: amounts[i],
      itemStyle: { color: COLORS[i] },
      label: { formatter: `${(shares[i] ?? 0).toFixed(2)}%`, overflow: 'none' },
      labelLine: { length: 8, length2: 8 },
    }));
    const option: EChartsCoreOption = {
      legend: { bottom: 0, itemWidth: 12, itemHeight: 12 },
      series: [{ type: 'pie', radius: ['45%', '60%'], center: ['50%', '45%'], data }],
    };
    // The fixed locale gives the same separators in every browser language: 1234.5 becomes
    // "HK$1,234.50".
    return { total: `HK$${total.toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 })}`, option };
  });

  protected readonly trades = computed((): EChartsCoreOption | undefined => {
    const [bought, sold] = [boughtOf(this.#answer()?.bfTradeMap), soldOf(this.#answer()?.bfTradeMap)];
    // One side is enough for a chart; the other is then drawn with bars of 0.
    if (!sumOf(bought) && !sumOf(sold)) return undefined;
    // Bought and sold have the same colours for an outcome, and only the opacity tells them apart.
    const bars = (name: string, values: number[], pale: boolean) => ({
      name,
      type: 'bar',
      barMaxWidth: 28,
      data: values.map((value, i) => ({
        value,
        itemStyle: { color: COLORS[i], borderColor: COLORS[i], borderWidth: 1, opacity: pale ? 0.35 : 1 },
      })),
    });
    return {
      tooltip: { trigger: 'axis', axisPointer: { type: 'shadow' } },
      grid: { left: '3%', right: '3%', top: 16, bottom: 8, containLabel: true },
      xAxis: { type: 'category', data: OUTCOMES.map(({ name }) => name), axisTick: { show: false } },
      yAxis: { type: 'value', axisLabel: { formatter: axisAmount } },
      series: [bars('买入', bought, false), bars('卖出', sold, true)],
    };
  });

  /**
   * Falls back to an empty list, so that the length can be read before an answer is there.
   */
  protected readonly bigTrades = computed(() => this.#answer()?.bfTradeMap?.bigtrade ?? []);
  /**
   * Covers the big trades only; `volume` may still have something to show.
   */
  protected readonly noTrades = computed(() => !this.bigVolume() && !this.trades() && !this.bigTrades().length);
}

/**
 * The slices carry no labels, so the names appear only in the tooltip, which is kept inside the
 * chart.
 */
const ring = (name: string, rows: { name: string; amount: number }[]): EChartsCoreOption => ({
  tooltip: { trigger: 'item', confine: true },
  series: [
    {
      name,
      type: 'pie',
      radius: ['85%', '100%'],
      label: { show: false },
      data: rows.map((row, i) => ({ name: row.name, value: row.amount, itemStyle: { color: COLORS[i] } })),
    },
  ],
});
