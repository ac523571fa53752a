/*
 * Draws an option into a div and redraws it when the option changes. An effect first replaces the
 * colour tokens with their present values, then hands the result to the chart, which is loaded on
 * first use and kept until the component goes.
 */
import { Component, DestroyRef, effect, type ElementRef, inject, input, viewChild } from '@angular/core';
import type { ECharts, EChartsCoreOption } from 'echarts/core';

import { ChartService } from '@app/ui/charts/chart-service';

/** A chart of a model's page. Colours in the option are tokens such as "--k-win". */
@Component({
  selector: 'model-chart',
  template: `<div #area [style.height.px]="height()"></div>`,
})
export class ModelChart {
  readonly #charts = inject(ChartService);
  readonly option = input.required<EChartsCoreOption>();
  readonly height = input(250);
  protected readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  #chart?: Promise<ECharts>;

  constructor() {
    effect(() => void this.#draw(this.#colored(this.option())));
    // A chart still loading is disposed of once it arrives. The catch is for a load that failed,
    // which draw has already reported.
    inject(DestroyRef).onDestroy(() => void this.#chart?.then(chart => chart.dispose()).catch(() => undefined));
  }

  async #draw(option: EChartsCoreOption): Promise<void> {
    try {
      // The promise is stored before it is awaited, so an option that comes during loading waits
      // for the same chart. True replaces the old option whole, leaving no stale series behind.
      if (this.#chart) (await this.#chart).setOption(option, true);
      else await (this.#chart = this.#charts.loadChartAndInit(this.area().nativeElement, option));
    } catch (error) {
      console.warn('chart', error);
    }
  }

  #colored(option: EChartsCoreOption): EChartsCoreOption {
    const style = getComputedStyle(this.area().nativeElement);
    const read = (value: unknown): unknown => {
      if (typeof value === 'string' && value.startsWith('--k-')) return style.getPropertyValue(value).trim();
      if (Array.isArray(value)) return value.map(read);
      if (typeof value !== 'object' || value === null) return value;
      return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, read(one)]));
    };
    return read(option) as EChartsCoreOption;
  }
}
