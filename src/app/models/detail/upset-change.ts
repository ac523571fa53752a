/*
 * Draws two curves from one list of changes: the handicap, and the odds of the side that the
 * verdict names. The list is requested for the prediction and held in `changes`, and both charts
 * are computed from it without asking again. The verdict only steers the second half: while it is
 * empty, the handicap curve stands alone and no side is named. Each computed chart also carries
 * its change from start to end, whose sign picks the arrow and the colour.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { EChartsCoreOption } from 'echarts/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { ModelPrediction, Verdict } from '../catalog/model-records';
import { SpecialService } from '../catalog/special-service';
import { handicapSeries, oddsChange } from './handicap-series';
import { ModelChart } from './model-chart';

/**
 * These two are values of `predictionResult`, compared strictly, and each names one team.
 */
const AWAY = 8;
const HOME = 9;

/** How the handicap, and the odds of the side in danger, moved until the model looked. */
@Component({
  selector: 'upset-change',
  imports: [EmptyBlock, ModelChart],
  template: `
    <section class="k-card">
      <h2 class="k-sec">数据特征</h2>
      @if (handicap(); as handicap) {
        @if (side(); as side) {
          <p>
            {{ side }}队让步：
            <b [class]="moved(handicap.change)">{{ handicap.change }}{{ arrow(handicap.change) }}</b>
          </p>
        }
        <model-chart [option]="handicap.option" />
      } @else {
        <k-empty-block [answer]="changes" />
      }
    </section>
    @if (side(); as side) {
      <section class="k-card">
        <h2 class="k-sec">异常走势</h2>
        @if (odds(); as odds) {
          <p>
            {{ side }}队变化异常：
            <b [class]="moved(odds.change)">{{ odds.size }}%{{ arrow(odds.change) }}</b>
          </p>
          <model-chart [option]="odds.option" />
        } @else {
          <k-empty-block [answer]="changes" />
        }
      </section>
    }
  `,
  styles: `
    p {
      color: var(--k-text-2);
    }

    .is-up {
      color: var(--k-up);
    }

    .is-down {
      color: var(--k-down);
    }
  `,
})
export class UpsetChange {
  readonly #special = inject(SpecialService);
  readonly prediction = input.required<ModelPrediction>();
  readonly validKey = input<string>();
  readonly verdict = input.required<Verdict>();
  protected readonly changes = new LatestAnswer(this.prediction, async ({ matchId, data }) => {
    const { list } = await this.#special.getAsiaOddsHandicapChange(matchId, data?.predictionLmyjJsonDo?.computeDate, this.validKey());
    // One without its handicap changes nothing.
    return list?.filter(({ handicap }) => handicap);
  });

  /** The side in danger; nothing while nobody knows the verdict. */
  protected readonly side = computed(() => {
    // An empty verdict leaves this undefined, which hides the line on the handicap and the whole
    // second card.
    const { predictionResult } = this.verdict();
    return predictionResult === undefined ? undefined : predictionResult === AWAY ? '客' : '主';
  });
  protected readonly handicap = computed(() => {
    const points = handicapSeries(this.changes.value() ?? []);
    const [first, last] = [points[0], points.at(-1)];
    // An empty series has no ends to compare, so there is no chart and the empty block takes its
    // place.
    if (!first || !last) return undefined;
    const values = points.map(({ value }) => value);
    // The axis gets one step of 0.25 beyond the extremes, so a curve between -0.5 and 0 runs from
    // -0.75 to 0.25. A flat curve still has a range to be drawn in.
    const option = lineChart(
      points.map(({ label }) => label),
      values,
      { min: Math.min(...values) - 0.25, max: Math.max(...values) + 0.25, interval: 0.25 },
      { showSymbol: false },
    );
    // A move from -0.5 to -0.25 is a change of 0.25 and points up: the sign follows the number,
    // not which side gains by it.
    return { change: last.value - first.value, option };
  });
  protected readonly odds = computed(() => {
    // The flag tells `oddsChange` whether the home team is the side in danger.
    const change = oddsChange(this.changes.value() ?? [], this.verdict().predictionResult === HOME);
    if (!change) return undefined;
    const { labels, values, percent } = change;
    // Rounding to one decimal puts the bounds on the same grid as the steps of 0.1: odds between
    // 1.82 and 2.13 get an axis from 1.7 to 2.2.
    const axis = { min: (Math.min(...values) - 0.1).toFixed(1), max: (Math.max(...values) + 0.1).toFixed(1), interval: 0.1 };
    const option = lineChart(labels, values, axis, { label: { show: true, position: 'bottom', color: '--k-red' } });
    // `change` keeps its sign for the arrow and the colour, while `size` is the text. A change of
    // -12.4 shows as 12% with an arrow down.
    return { change: percent, size: Math.round(Math.abs(percent)), option };
  });

  /**
   * No change gives neither class, so the figure keeps the colour of its paragraph; `arrow` leaves
   * out its sign in the same case.
   */
  protected moved(change: number): string {
    return change > 0 ? 'is-up' : change < 0 ? 'is-down' : '';
  }

  protected arrow(change: number): string {
    return change > 0 ? '↑' : change < 0 ? '↓' : '';
  }
}

/**
 * The order of the spreads matters. `series` comes last and may replace the defaults of the line,
 * while `axis` stands before `axisLine` and `splitLine` and so can't replace those.
 */
function lineChart(labels: string[], values: number[], axis: object, series: object): EChartsCoreOption {
  return {
    grid: { left: '3%', right: '8%', top: 24, bottom: 8, containLabel: true },
    xAxis: { type: 'category', data: labels, axisLine: { show: false }, axisTick: { show: false } },
    yAxis: { type: 'value', ...axis, axisLine: { show: false }, splitLine: { lineStyle: { color: '--k-line' } } },
    series: [{ type: 'line', data: values, itemStyle: { color: '--k-red' }, ...series }],
  };
}
