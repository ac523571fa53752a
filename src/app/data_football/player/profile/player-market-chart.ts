/*
 * Draws a player's market values as a line and tells one chosen value in the row below it. The
 * choice is an index into the list of values, and it moves from two sides: the buttons change it
 * and make the chart show its tooltip there, and the chart's tooltip callback writes it when a
 * point is pointed at. A new list builds a new chart and puts the choice back on the last value.
 */
import { Component, computed, DestroyRef, effect, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import type { ECharts, EChartsCoreOption } from 'echarts/core';

import { DateFormatPipe, formatDate } from '@app/core/dates/date-format';
import { ChartService } from '@app/ui/charts/chart-service';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { marketText, type PlayerMarketValue } from '../records';
import { yearTexts } from './year-labels';

const RED = 'rgba(230, 33, 37)';
const GREY = '#DDDDDD';
/**
 * Stands in on the line for a new club whose value carries no logo.
 */
const DEFAULT_LOGO = 'assets/img/team_logo.png';

/** What a player was worth over the years, the crest of each new club on the line. */
@Component({
  selector: 'player-market-chart',
  imports: [DateFormatPipe, Icon, TeamLogo],
  template: `
    <section class="k-card">
      <h2 class="k-sec">身价变化<small>单位：万欧</small></h2>
      <div class="chart" #chart></div>
      <div class="chosen">
        <button class="k-icon-btn" aria-label="上一个" [class.is-off]="place() === 0" (click)="step(-1)">
          <k-icon name="chevron-back" />
        </button>
        @if (playerMarket(); as value) {
          <p>
            <span>{{ value.updateTime | dateFormat: 'yyyy-MM-dd' }} {{ value.age }}岁</span>
            <span class="club"><team-logo [src]="value.teamLogo" [size]="16" />{{ value.teamName }}</span>
            <b>{{ marketText(value.worth) }}</b>
          </p>
        }
        <button class="k-icon-btn" aria-label="下一个" [class.is-off]="place() === teamPlayerMarket().length - 1" (click)="step(1)">
          <k-icon name="chevron-forward" />
        </button>
      </div>
    </section>
  `,
  styles: `
    small {
      font-size: var(--k-fs-meta);
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
    .chart {
      height: 190px;
    }
    .chosen {
      display: flex;
      align-items: center;
      margin: 0 -12px;
    }
    p {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: 0 var(--k-2);
      font-size: var(--k-fs-note);
    }
    .club {
      display: inline-flex;
      align-items: center;
      gap: 3px;
    }
    b {
      color: var(--k-red);
    }
  `,
})
export class PlayerMarketChartComponent {
  readonly #charts = inject(ChartService);
  /** The oldest first. */
  readonly teamPlayerMarket = input.required<readonly PlayerMarketValue[]>();
  protected readonly element = viewChild.required<ElementRef<HTMLElement>>('chart');
  /** The chosen value: the newest at first. */
  protected readonly place = linkedSignal(() => this.teamPlayerMarket().length - 1);
  /**
   * Undefined for an empty list, where place is -1; the template then leaves the row of text out.
   */
  protected readonly playerMarket = computed(() => this.teamPlayerMarket()[this.place()]);
  protected readonly marketText = marketText;
  #drawing?: Promise<ECharts>;
  /**
   * Set once the drawing is ready, for step(), which does not wait. Until then a step moves the
   * row of text alone.
   */
  #chart?: ECharts;

  constructor() {
    effect(() => {
      // #option does not read place, so moving the choice leaves the chart standing; only a new
      // list redraws it.
      const option = this.#option(this.teamPlayerMarket());
      this.#dispose();
      this.#drawing = this.#charts.loadChartAndInit(this.element().nativeElement, option);
      this.#drawing.then(
        chart => (this.#chart = chart),
        (error: unknown) => console.warn('market values of a player', error),
      );
    });
    inject(DestroyRef).onDestroy(() => this.#dispose());
  }

  protected step(by: -1 | 1): void {
    const dataIndex = this.place() + by;
    // The buttons are merely styled as off at the ends and can still be clicked, so the bound is
    // kept here: from place 0 a step of -1 looks up index -1, finds nothing and changes nothing.
    if (!this.teamPlayerMarket()[dataIndex]) return;
    this.place.set(dataIndex);
    // The formatter may answer this by setting the same place once more, which leaves the signal
    // unchanged.
    this.#chart?.dispatchAction({ type: 'showTip', seriesIndex: 0, dataIndex });
  }

  #dispose(): void {
    this.#drawing?.then(chart => chart.dispose()).catch(() => undefined);
    // Dropped at once, so that a step made before the next drawing is ready does not address a
    // chart about to be disposed of.
    this.#chart = undefined;
  }

  /**
   * Every point is known by its place in values: the axis data, the labels, the tooltip's
   * dataIndex and the chosen place all use that same index. A change to one of them, such as
   * putting dates on the axis, breaks the others.
   */
  #option(values: readonly PlayerMarketValue[]): EChartsCoreOption {
    // The year of each value goes in as a number, and the axis looks the resulting text up by
    // place.
    const texts = yearTexts(values.map(({ updateTime }) => Number(formatDate(updateTime, 'yyyy'))));
    return {
      tooltip: {
        trigger: 'axis',
        // It shows nothing itself: the row below the chart tells the value.
        formatter: ([point]: { dataIndex: number }[]) => {
          // An axis tooltip hands over a list of points, one for each series, and there is a
          // single series here. An empty list leaves the choice as it was.
          if (point) this.place.set(point.dataIndex);
          return '';
        },
      },
      grid: { left: '2%', right: '4%', bottom: '2%', top: '5%', containLabel: true },
      yAxis: {
        type: 'value',
        axisLine: { show: true, lineStyle: { color: GREY } },
        axisLabel: { fontSize: 9, fontWeight: 'bold', color: '#5f687d' },
        splitLine: { lineStyle: { type: 'solid', color: GREY } },
      },
      xAxis: {
        type: 'category',
        boundaryGap: false,
        data: values.map((_value, place) => place),
        axisTick: { show: false },
        axisLine: { lineStyle: { color: GREY } },
        axisLabel: {
          interval: 0,
          rotate: 25,
          fontSize: 9,
          fontWeight: 'bold',
          // The axis holds places and not years, so two values of the same year stay two points,
          // evenly spaced.
          formatter: (place: string) => texts[Number(place)] ?? '',
          // Only the newest label is red: with 8 values that is place 7.
          color: (place: string) => (Number(place) === values.length - 1 ? 'red' : '#5f687d'),
        },
        axisPointer: { type: 'line', lineStyle: { type: 'dashed', width: 1, color: RED }, label: { show: false } },
      },
      series: [
        {
          type: 'line',
          showAllSymbol: true,
          data: values.map(({ worth, teamName, teamLogo }, place) => {
            // The first point and each change of club get a crest: clubs A, A, B, A show one at
            // places 0, 2 and 3. Names are compared, not logos.
            const isNewClub = !place || values[place - 1]?.teamName !== teamName;
            // Worth is divided to fit the unit in the heading, 万欧: 25000000 is drawn as 2500. The
            // larger symbol leaves room for the crest, while the other points stay small circles.
            return {
              value: Number(worth) / 10_000,
              symbol: isNewClub ? `image://${teamLogo || DEFAULT_LOGO}` : 'emptyCircle',
              symbolSize: isNewClub ? 15 : 4,
            };
          }),
          lineStyle: { width: 1, color: RED },
          itemStyle: { color: RED, borderColor: RED, borderWidth: 1 },
          areaStyle: {
            color: {
              type: 'linear',
              x: 0,
              y: 0,
              x2: 0,
              y2: 1,
              colorStops: [
                { offset: 0, color: 'rgba(230, 33, 37, 0.8)' },
                { offset: 1, color: 'rgba(230, 33, 37, 0.1)' },
              ],
            },
          },
        },
      ],
    };
  }
}
