/*
 * Draws the strengths of both teams as two areas of one radar chart. radarValues brings the raw
 * figures onto the scales of the axes, and the effect in the constructor turns them into chart
 * options whenever the ability input changes. The first draw creates the chart and later ones
 * update it. Both drawing and clean-up go through the stored promise of the chart.
 */
import { Component, DestroyRef, effect, type ElementRef, inject, input, viewChild } from '@angular/core';
import type { ECharts, EChartsCoreOption } from 'echarts/core';

import { ChartService } from '@app/ui/charts/chart-service';

type Fields = 'Score' | 'ControlRate' | 'NearPoint' | 'MatchNum' | 'Battle' | 'Lost';

/** What both teams are good at. The near points are those they gave away. */
export type AnalysisAbility = Partial<Record<`${'home' | 'away'}${Fields}`, number>> & { battleNum?: number };

const hundredths = (value: number): number => Math.round(value * 100) / 100;

/** A side's places on the five axes: goals, possession, form, meetings and defence. */
export function radarValues(ability: AnalysisAbility, side: 'home' | 'away'): number[] {
  // A missing field or one that is not a number counts as 0, and a number sent as text is
  // converted.
  const of = (field: Fields): number => Number(ability[`${side}${field}`]) || 0;
  const matches = of('MatchNum');
  // The order must be that of the indicators in #option, since the chart matches them by position.
  // A Score of 4.2 is cut to 3, a ControlRate of 120 becomes 1, a Battle of 9 with a battleNum of
  // 2 is cut to 6, and a Lost of 0.8 gives 2.2. Without a Lost the last place is the full 3.
  return [
    Math.min(of('Score'), 3),
    hundredths(Math.min(of('ControlRate'), 100) / 100),
    // A team without matches has no form.
    matches ? hundredths(3 - of('NearPoint') / (3 * matches)) : 0,
    Math.min(of('Battle'), 3 * (ability.battleNum ?? 0)),
    hundredths(3 - Math.min(of('Lost'), 3)),
  ];
}

/** 总体实力 as a radar with an area for each team. */
@Component({
  selector: 'strength-radar',
  template: `
    <p>
      <span><i style="background: var(--k-win)"></i>主队</span>
      <span><i style="background: var(--k-lose)"></i>客队</span>
    </p>
    <div #area class="area"></div>
  `,
  styles: `
    p {
      display: flex;
      justify-content: center;
      gap: var(--k-4);
      font-size: var(--k-fs-meta);
      color: var(--k-text-2);
    }
    i {
      display: inline-block;
      width: 10px;
      height: 10px;
      margin-right: var(--k-1);
      border-radius: 2px;
    }
    .area {
      height: 180px;
    }
  `,
})
export class StrengthRadar {
  readonly #charts = inject(ChartService);
  readonly ability = input.required<AnalysisAbility>();
  protected readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  /**
   * The promise is kept instead of the chart, so a draw during loading waits for the same chart
   * and does not create a second one.
   */
  #chart?: Promise<ECharts>;

  constructor() {
    // The options are built as an argument, inside the effect and before any await, which is why
    // the read of the ability is tracked.
    effect(() => void this.#draw(this.#option()));
    // A chart that is still loading is disposed of once it arrives. The catch only silences a
    // failure that #draw has already logged.
    inject(DestroyRef).onDestroy(() => void this.#chart?.then(chart => chart.dispose()).catch(() => undefined));
  }

  async #draw(option: EChartsCoreOption): Promise<void> {
    try {
      // The promise is stored before it is awaited, so an overlapping call already takes the first
      // branch.
      if (this.#chart) (await this.#chart).setOption(option);
      else await (this.#chart = this.#charts.loadChartAndInit(this.area().nativeElement, option));
    } catch (error) {
      console.warn('radar', error);
    }
  }

  #option(): EChartsCoreOption {
    const ability = this.ability();
    // The chart options need actual colours, so the CSS variables are resolved on the element at
    // each draw.
    const style = getComputedStyle(this.area().nativeElement);
    const color = (name: string): string => style.getPropertyValue(name).trim();
    const team = (name: string, side: 'home' | 'away', fill: string, opacity: number) => ({
      name,
      value: radarValues(ability, side),
      itemStyle: { color: fill },
      areaStyle: { color: fill, opacity },
    });
    // The axis of the meetings ends at three points for each, 6 for a battleNum of 2. Without
    // meetings that would be 0, so 3 stands in to give the axis a length.
    return {
      radar: {
        center: ['50%', '58%'],
        radius: '72%',
        indicator: [
          { name: '进攻', max: 3 },
          { name: '控球', max: 1 },
          { name: '状态', max: 3 },
          { name: '交锋', max: 3 * (ability.battleNum ?? 0) || 3 },
          { name: '防守', max: 3 },
        ],
        axisName: { color: color('--k-text'), fontSize: 12 },
        axisNameGap: 6,
        axisLine: { lineStyle: { color: color('--k-line') } },
        splitLine: { lineStyle: { color: color('--k-line') } },
        splitArea: { show: false },
      },
      series: [
        {
          type: 'radar',
          symbol: 'none',
          lineStyle: { width: 0 },
          data: [team('主队', 'home', color('--k-win'), 0.55), team('客队', 'away', color('--k-lose'), 0.45)],
        },
      ],
    };
  }
}
