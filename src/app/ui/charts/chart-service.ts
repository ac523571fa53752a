import { Injectable } from '@angular/core';
import type { ECharts, EChartsCoreOption } from 'echarts/core';

/** Draws charts. The charting library comes with the first one. */
@Injectable({ providedIn: 'root' })
export class ChartService {
  /** Draws a chart on the element and hands it back: resize it, update it, and dispose of it with the page. */
  async loadChartAndInit(element: HTMLElement, option: EChartsCoreOption): Promise<ECharts> {
    const { init } = await import('./charts');
    const chart = init(element);
    chart.setOption(option);
    return chart;
  }
}
