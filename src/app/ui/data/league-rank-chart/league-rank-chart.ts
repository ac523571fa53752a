/*
 * Draws a line chart of a team's ranks, with the leagues' logos in a column to its left. `points`
 * turns the history into leagues, heights and season labels; the template reads the leagues, and
 * `#option` reads all three for the chart. An effect redraws when the history changes or the
 * chart's element appears, replacing the previous drawing. Charts come from the service as
 * promises, so clean-up has to work on a drawing that may still be loading.
 */
import { Component, computed, DestroyRef, effect, type ElementRef, inject, input, viewChild } from '@angular/core';
import type { ECharts, EChartsCoreOption } from 'echarts/core';

import { ChartService } from '../../charts/chart-service';
import { TeamLogo } from '../../pictures/team-logo';
import { BAND, type RankEntry, rankPoints } from './rank-points';

/** A team's final places season by season, the oldest first, over a band for each league: a move between them is a jump. */
@Component({
  selector: 'league-rank-chart',
  imports: [TeamLogo],
  template: `
    @if (historyRank()?.length) {
      <section class="k-card">
        <h2 class="k-sec">联赛排名</h2>
        <div class="drawing">
          <ul>
            @for (league of points().leagues; track league.leagueId) {
              <li>
                <team-logo [src]="league.leagueLogo" [size]="28" /><span>{{ league.leagueName }}</span>
              </li>
            }
          </ul>
          <div class="chart" #chart></div>
        </div>
      </section>
    }
  `,
  styles: `
    .drawing {
      display: grid;
      grid-template-columns: 52px minmax(0, 1fr);
      height: 290px;
    }
    ul {
      display: flex;
      flex-direction: column;
      margin: 0;
      padding: 12px 0 44px;
      list-style: none;
    }
    li {
      display: grid;
      flex: 1;
      place-content: center;
      justify-items: center;
      font-size: var(--k-fs-tag);
      text-align: center;
      color: var(--k-text-2);
    }
  `,
})
export class LeagueRankChartComponent {
  readonly #charts = inject(ChartService);
  readonly historyRank = input<readonly RankEntry[]>();
  protected readonly element = viewChild<ElementRef<HTMLElement>>('chart');
  protected readonly points = computed(() => rankPoints(this.historyRank() ?? []));
  /**
   * The promise is kept instead of the chart, so that a drawing can be given up before it has
   * finished loading.
   */
  #drawing?: Promise<ECharts>;

  constructor() {
    // Reading the element and, through `#option`, the history inside the effect is what makes it
    // run again when either changes. Moving those reads out would leave an outdated chart.
    effect(() => {
      const element = this.element()?.nativeElement;
      if (!element) return;
      const option = this.#option();
      this.#dispose();
      this.#drawing = this.#charts.loadChartAndInit(element, option);
      // A failed load only leaves a warning; without this the rejection would go unhandled.
      // `#drawing` still holds the rejected promise, which is why `#dispose` catches for itself.
      this.#drawing.catch((error: unknown) => console.warn('rank chart', error));
    });
    inject(DestroyRef).onDestroy(() => this.#dispose());
  }

  #dispose(): void {
    // Disposal waits for the chart to arrive, so one still loading is disposed as soon as it is
    // there. A failed load has no chart to dispose, and its error is swallowed because the effect
    // has already reported it.
    this.#drawing?.then(chart => chart.dispose()).catch(() => undefined);
  }

  #option(): EChartsCoreOption {
    const { leagues, heights, seasons } = this.points();
    const history = this.historyRank() ?? [];
    // The grid's 12 above and 44 below equal the padding of the logo list in the styles; change
    // them together, or the logos no longer stand beside their bands. With two leagues the axis
    // runs from 0 to 20 with a step of 5, half a band.
    return {
      grid: { top: 12, right: 12, bottom: 44, left: 12 },
      yAxis: {
        type: 'value',
        min: 0,
        max: BAND * leagues.length,
        axisLabel: { show: false },
        maxInterval: BAND / 2,
        minInterval: BAND / 2,
        splitLine: { show: true, lineStyle: { color: ['rgba(200,200,200,0.3)', '#fff'], width: 6 } },
      },
      xAxis: {
        type: 'category',
        data: seasons,
        splitLine: { show: true, alignWithLabel: true },
        axisTick: { show: false },
        axisLine: { show: false },
        axisLabel: {
          interval: 0,
          rotate: 25,
          fontSize: 10,
          fontWeight: 'bold',
          // Only the newest season is red: of five seasons, the one at place 4.
          color: (_label: string, place: number) => (place === seasons.length - 1 ? 'red' : '#5f687d'),
        },
      },
      series: [
        {
          type: 'line',
          data: heights,
          symbolSize: 20,
          showAllSymbol: true,
          lineStyle: { color: 'red' },
          itemStyle: { color: 'rgba(111,111,111,0.1)' },
          label: {
            show: true,
            position: 'inside',
            fontWeight: 'bold',
            // The plotted value is a height, not a rank, so the label looks the rank up in the
            // history. This relies on `heights` keeping the history's order and length: first of
            // 20 teams is drawn at 9.5 within its band but labelled 1.
            formatter: ({ dataIndex }: { dataIndex: number }) => String(history[dataIndex]?.rank ?? ''),
          },
        },
      ],
    };
  }
}
