/*
 * Draws how the favourite's odds moved from the opening to the present, beside the figures on
 * similar matches that the prediction already carries. The history is fetched page by page and
 * turned to run from old to new. `#lead` then decides which side's odds become the curve, and
 * `markedPoints` which of its points get a label. While there is no curve, the template shows the
 * state of `history` in its place.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { EChartsCoreOption } from 'echarts/core';

import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { ModelPrediction } from '../catalog/model-records';
import { ModelChart } from './model-chart';
import { SampleTable } from './sample-table';

/**
 * Odds may come as text, so `option` converts them before any arithmetic.
 */
interface OddsRow {
  winOdds: string | number;
  loseOdds: string | number;
}

const EUROPE = 1;
const ROWS = 100;

/** The points of a curve that carry their value: both ends, and the lowest and the highest between them. */
export function markedPoints(values: readonly number[]): { index: number; text: string; position: string }[] {
  // Expects at least one value. `option` makes sure of two, so that the first and the last are
  // different points.
  const last = values.length - 1;
  // For a value that occurs several times, `indexOf` gives its first place, so an extreme is
  // marked once.
  const [lowest, highest] = [values.indexOf(Math.min(...values)), values.indexOf(Math.max(...values))];
  const text = (index: number): string => (values[index] ?? 0).toFixed(2);
  // Compares values, not places, so an extreme that equals either end gets no second label. In 2,
  // 1.8, 2.2, 2.1 both extremes are inner, while in 1.8, 2, 2.2 they are the ends themselves.
  const inner = (index: number): boolean => values[index] !== values[0] && values[index] !== values[last];
  return [
    { index: 0, text: `初${text(0)}`, position: 'right' },
    { index: last, text: `即${text(last)}`, position: 'top' },
    ...(inner(lowest) ? [{ index: lowest, text: text(lowest), position: 'bottom' }] : []),
    ...(inner(highest) ? [{ index: highest, text: text(highest), position: 'top' }] : []),
  ];
}

/** 走势寻踪: the curve of the favourite's odds, and how matches with a like curve ended. */
@Component({
  selector: 'trend-track',
  imports: [EmptyBlock, ModelChart, SampleTable],
  template: `
    @if (data(); as data) {
      <section class="k-card">
        <h2 class="k-sec">
          <span
            >走势寻踪 <small class="k-sec-note">{{ side() }}走势</small></span
          >
        </h2>
        @if (option(); as option) {
          <model-chart [option]="option" [height]="200" />
        } @else {
          <k-empty-block [answer]="history" />
        }
        <dl>
          <dt>历史相似场次：</dt>
          <dd>{{ data.matchList.length }}场</dd>
          <dt>理论概率：</dt>
          <dd>{{ percent(data.probability) }}</dd>
          <dt>打出场次：</dt>
          <dd>{{ data.winNum }}场</dd>
          <dt class="red">打出比例：</dt>
          <dd>
            <b [class]="data.ratio < data.probability ? 'green' : 'red'">{{ percent(data.ratio) }}</b>
          </dd>
        </dl>
      </section>
      <section class="k-card">
        <h2 class="k-sec">样本数据</h2>
        <sample-table [samples]="data.matchList" oddsTitle="初/即" />
      </section>
    }
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: auto 1fr auto 1fr;
      gap: var(--k-2);
      margin: var(--k-3) 0 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }

    dd {
      margin: 0;
    }

    .red {
      color: var(--k-red);
    }

    .green {
      color: var(--k-green);
    }
  `,
})
export class TrendTrack {
  readonly #matches = inject(MatchDataService);
  readonly prediction = input.required<ModelPrediction>();
  protected readonly history = new LatestAnswer(this.prediction, ({ matchId, data }) =>
    this.#load(data?.predictionZsxzJsonDo?.oddsId, matchId),
  );

  protected readonly data = computed(() => this.prediction().data?.predictionZsxzJsonDo);
  /**
   * Lower odds mean the favourite. Home odds of 1.8 against 4.2 give 2.4, so the home side is
   * named and its odds are drawn. Equal odds give 0: no side is named, and the curve takes
   * `loseOdds`.
   */
  readonly #lead = computed(() => Number(this.data()?.loseOdds) - Number(this.data()?.winOdds));
  protected readonly side = computed(() => (this.#lead() > 0 ? '主胜' : this.#lead() < 0 ? '客胜' : ''));
  protected readonly option = computed((): EChartsCoreOption | undefined => {
    const rows = (this.history.value() ?? []).map(({ winOdds, loseOdds }) => Number(this.#lead() > 0 ? winOdds : loseOdds));
    if (!rows.length) return undefined;
    // A single value is doubled to give the line a second point, so it shows as a flat line with a
    // mark at each end.
    const values = rows.length === 1 ? [...rows, ...rows] : rows;
    // No index can occur twice here: inner marks differ in value from both ends, and the lowest
    // and highest fall together only on a flat curve, where neither is inner.
    const marks = new Map(markedPoints(values).map(mark => [mark.index, mark]));
    const arrow = { show: true, symbol: ['none', 'arrow'], symbolSize: [6, 8] };
    // The value axis leaves 1% of room on both sides, so odds between 1.80 and 2.20 run from 1.782
    // to 2.222. Small moves stay visible that way, which an axis from 0 would flatten.
    return {
      grid: { left: 28, right: 44, top: 40, bottom: 24 },
      xAxis: { type: 'category', name: '时间', data: values.map(() => ''), axisLine: arrow, axisTick: { show: false } },
      yAxis: {
        type: 'value',
        name: 'sp值',
        min: 0.99 * Math.min(...values),
        max: 1.01 * Math.max(...values),
        axisLabel: { show: false },
        axisLine: arrow,
        splitLine: { lineStyle: { color: '--k-line' } },
      },
      series: [
        {
          type: 'line',
          symbolSize: 0.1,
          showAllSymbol: true,
          itemStyle: { color: '--k-red' },
          lineStyle: { width: 2 },
          data: values.map((value, i) => {
            const mark = marks.get(i);
            const box = { backgroundColor: '--k-amber-tint', color: '--k-amber', padding: 3, borderRadius: 3 };
            // Unmarked points stay plain numbers. The first label sits to the right of its point,
            // where the line runs on, so it alone is raised by 14.
            return mark
              ? { value, label: { show: true, formatter: mark.text, position: mark.position, offset: [0, i ? 0 : -14], ...box } }
              : value;
          }),
        },
      ],
    };
  });

  /** The latest stands first, so the opening odds are on the last page. */
  async #load(oddsId: number | string | undefined, matchId: number): Promise<OddsRow[] | undefined> {
    // Without an id there is nothing to ask for, and the curve stays empty.
    if (oddsId === undefined) return undefined;
    const rows: OddsRow[] = [];
    // The number of pages is known only from an answer, so the requests go one after another. A
    // `totalPage` of 3 leads to three requests; an answer without it counts as 1 and ends the
    // loop. A request that fails rejects the whole load, so no partial curve comes of it.
    for (let page = 1, pages = 1; page <= pages; page++) {
      const answer = sportsData(await this.#matches.getOddDetail<OddsRow>(oddsId, matchId, EUROPE, page, ROWS));
      rows.push(...(answer?.list ?? []));
      pages = Number(answer?.totalPage ?? 1);
    }
    // The curve reads index 0 as the opening odds and the last index as the present ones, so the
    // order must be turned. Reversing in place is fine, as the array belongs to this call.
    return rows.reverse();
  }

  protected percent(share: number): string {
    // The way through `toFixed` and back to a number drops trailing zeros: 0.125 gives 12.5% and
    // 0.33333 gives 33.33%.
    return `${Number((share * 100).toFixed(2))}%`;
  }
}
