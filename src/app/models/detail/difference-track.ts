/*
 * Draws how the rates of the three outcomes moved, as one chart line for each. `moments` loads the
 * list for the prediction and passes it through withTwoEnds, and `option` turns the result into
 * the settings of the chart. While there are no moments `option` is undefined, and the template
 * shows the empty block in its place.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { EChartsCoreOption } from 'echarts/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { PredictionMoment } from '../catalog/detail-records';
import type { ModelPrediction } from '../catalog/model-records';
import { SpecialService } from '../catalog/special-service';
import { ModelChart } from './model-chart';

/**
 * parseFloat stops at the percent sign, and what can't be read counts as 0: "5%" moved by 0.5
 * gives "5.5%", and undefined moved by -0.5 gives "-0.5%".
 */
const shift = (rate: string | undefined, by: number): string => `${(parseFloat(rate ?? '') || 0) + by}%`;

/** A single moment becomes a flat line for each outcome, drawn a little apart where they would hide each other. */
export function withTwoEnds(moments: readonly PredictionMoment[]): readonly PredictionMoment[] {
  const [only, ...more] = moments;
  // An empty list and one with several moments come back as they are.
  if (!only || more.length) return moments;
  const { drawRate } = only;
  let { winRate, loseRate } = only;
  // The draw stays in place, and the order of the steps matters. With 5%, 5% and 5.5% the home win
  // first moves to 5.5%, meets the away win there and moves on to 6%.
  if (winRate === drawRate) winRate = shift(winRate, 0.5);
  if (winRate === loseRate) winRate = shift(winRate, 0.5);
  if (loseRate === drawRate) loseRate = shift(loseRate, -0.5);
  const wide = { winRate, drawRate, loseRate };
  // The chart shows no symbols, so a single point would be invisible; two equal ones give a line.
  return [wide, wide];
}

/** How far the three outcomes lay from their theoretical odds, from the first moment to now. */
@Component({
  selector: 'difference-track',
  imports: [EmptyBlock, ModelChart],
  template: `
    <section class="k-card">
      <h2 class="k-sec">变化轨迹</h2>
      @if (option(); as option) {
        <model-chart [option]="option" [height]="300" />
        <p><span>初始</span><span>即时</span></p>
      } @else {
        <k-empty-block [answer]="moments" />
      }
    </section>
  `,
  styles: `
    p {
      display: flex;
      justify-content: space-between;
      padding-left: 28px;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class DifferenceTrack {
  readonly #special = inject(SpecialService);
  readonly prediction = input.required<ModelPrediction>();
  readonly validKey = input<string>();
  protected readonly moments = new LatestAnswer(this.prediction, async ({ id }) => {
    const { list = [] } = await this.#special.getProportionDetailData(id, this.validKey());
    return withTwoEnds(list);
  });

  protected readonly option = computed((): EChartsCoreOption | undefined => {
    const moments = this.moments.value();
    if (!moments?.length) return undefined;
    // A rate that is missing or unreadable is drawn at 0, which keeps the lines equally long.
    const line = (name: string, color: string, rate: (moment: PredictionMoment) => string | undefined) => ({
      name,
      type: 'line',
      showSymbol: false,
      itemStyle: { color },
      data: moments.map(moment => parseFloat(rate(moment) ?? '') || 0),
    });
    // The vertical axis is fixed from -30 to 30, so the charts of different matches can be
    // compared by eye. Without a boundary gap the lines reach both edges, where the words for
    // first and now stand below.
    return {
      legend: { top: 0, right: '5%' },
      grid: { left: '3%', right: '3%', top: 36, bottom: 8, containLabel: true },
      xAxis: { type: 'category', show: false, boundaryGap: false, data: moments.map((_, i) => i) },
      yAxis: { type: 'value', min: -30, max: 30, interval: 10, splitLine: { show: false } },
      series: [
        line('主', '--k-win', ({ winRate }) => winRate),
        line('平', '--k-draw', ({ drawRate }) => drawRate),
        line('客', '--k-lose', ({ loseRate }) => loseRate),
      ],
    };
  });
}
