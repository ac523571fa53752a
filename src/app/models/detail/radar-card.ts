/*
 * Draws five advantages of a match as a filled radar shape. A computed option is built from the
 * prediction and passed to ModelChart, which also resolves the colour tokens. Without the data the
 * card keeps only its heading.
 */
import { Component, computed, input } from '@angular/core';
import type { EChartsCoreOption } from 'echarts/core';

import type { ModelPrediction } from '../catalog/model-records';
import { ModelChart } from './model-chart';

/**
 * Field and label of each axis. Both the values and the indicators are mapped from this list, so
 * they keep the same order and can be rearranged together here.
 */
const AXES = [
  ['rankAdvantage', '积分优势'],
  ['handicapAdvantage', '指数优势'],
  ['rank10HomeAwayAdvantage', '主客优势'],
  ['clashAdvantage', '交锋优势'],
  ['rank10Advantage', '近况优势'],
] as const;

/** 五维雷达图: where the home side is ahead. Halfway out means level. */
@Component({
  selector: 'radar-card',
  imports: [ModelChart],
  template: `
    <section class="k-card">
      <h2 class="k-sec">五维雷达图</h2>
      @if (option(); as option) {
        <model-chart [option]="option" [height]="220" />
      }
    </section>
  `,
})
export class RadarCard {
  readonly prediction = input.required<ModelPrediction>();
  /**
   * The radar needs values from 0 to 6, so the advantages are stretched by 2.5 and shifted by 3:
   * -1.2 gives 0, 0 gives 3 and 0.4 gives 4. Rounding to two decimals first makes the shape agree
   * with the figure printed under each name.
   */
  protected readonly option = computed((): EChartsCoreOption | undefined => {
    const data = this.prediction().data?.predictionWwldJsonDo;
    if (!data) return undefined;
    // From the centre, -1.2, to the rim, 1.2.
    const value = AXES.map(([field]) => Number(data[field].toFixed(2)) * 2.5 + 3);
    return {
      radar: {
        center: ['50%', '58%'],
        radius: '62%',
        indicator: AXES.map(([field, name]) => ({ name: `${name}\n${data[field].toFixed(2)}`, min: 0, max: 6 })),
        axisName: { color: '--k-text' },
        axisNameGap: 6,
      },
      series: [
        { type: 'radar', symbol: 'none', lineStyle: { width: 0 }, data: [{ value, areaStyle: { color: '--k-blue', opacity: 0.8 } }] },
      ],
    };
  });
}
