/*
 * Draws named values on a radar chart with a scale up to 100. Each change of the axes disposes of
 * the present chart and starts another in the same element. The chart loads asynchronously, so its
 * promise is kept in place of the chart itself.
 */
import { Component, DestroyRef, effect, type ElementRef, inject, input, viewChild } from '@angular/core';
import type { ECharts } from 'echarts/core';

import { ChartService } from '@app/ui/charts/chart-service';

const FILL = 'rgba(30, 138, 232, 0.5)';

/** What a player is good at. */
@Component({
  selector: 'ability-radar',
  template: `<div class="k-card" #chart></div>`,
  styles: `
    .k-card {
      height: 200px;
    }
  `,
})
export class AbilityRadar {
  readonly #charts = inject(ChartService);
  readonly axes = input.required<readonly { name: string; value: number }[]>();
  protected readonly element = viewChild.required<ElementRef<HTMLElement>>('chart');
  #drawing?: Promise<ECharts>;

  constructor() {
    effect(() => {
      const axes = this.axes();
      // It must run before the field is overwritten, or the old chart could no longer be reached.
      this.#dispose();
      // The value is written into the axis name, as in 进攻78, since the chart has no other label
      // for it.
      this.#drawing = this.#charts.loadChartAndInit(this.element().nativeElement, {
        radar: {
          center: ['50%', '55%'],
          radius: '68%',
          indicator: axes.map(({ name, value }) => ({ name: `${name}${value}`, max: 100 })),
          axisName: { color: '#000', backgroundColor: '#fff' },
        },
        series: [
          {
            type: 'radar',
            symbol: 'none',
            data: [
              { value: axes.map(({ value }) => value), areaStyle: { color: FILL }, lineStyle: { width: 0 }, itemStyle: { color: FILL } },
            ],
          },
        ],
      });
      this.#drawing.catch((error: unknown) => console.warn('abilities of a player', error));
    });
    inject(DestroyRef).onDestroy(() => this.#dispose());
  }

  #dispose(): void {
    // A chart still loading is disposed of once it is ready. The empty catch is enough because the
    // effect has already logged a failed load.
    this.#drawing?.then(chart => chart.dispose()).catch(() => undefined);
  }
}
