/*
 * Shows the gesture directives, the avatar and a chart for trying out by hand. A swipe on the
 * board arrives as a number, is looked up in the list of names and lands in a signal that the
 * board displays. The chart is drawn when its button is tapped, which hands the element to the
 * chart service.
 */
import { Component, inject, signal } from '@angular/core';

import { ChartService } from '../charts/chart-service';
import { ScrollPreventRefreshDirective } from '../gestures/scroll-prevent-refresh';
import { TouchMoveDirective } from '../gestures/touch-move';
import { UserIconComponent } from '../pictures/user-icon';

/**
 * Indexed by the Swipe value, from 0 for none to 5 for a long touch, so the order must match
 * SWIPE.
 */
const DIRECTIONS = ['无', '上', '下', '左', '右', '长按'] as const;

@Component({
  selector: 'gesture-sample',
  imports: [TouchMoveDirective, ScrollPreventRefreshDirective, UserIconComponent],
  template: `
    <h2>Swipes and long touches</h2>
    <div class="k-night" touchMove (touchMove)="direction.set(names[$event.direction])">
      <div class="k-pitch k-board">
        <i></i>
        <div class="k-board-mid">
          <b class="k-board-time">{{ direction() }}</b>
        </div>
      </div>
    </div>

    <h2>Sideways block that doesn't pull the page</h2>
    <div class="k-stage is-pad" style="overflow-x: auto" scrollPreventRefresh><div class="k-skel" style="width: 800px"></div></div>

    <h2>Avatar: there, missing</h2>
    <div class="k-stage is-pad k-tags">
      <span class="k-face"><user-icon /></span>
      <span class="k-face"><user-icon src="assets/img/none_220_260.jpg" /></span>
    </div>

    <h2>Chart</h2>
    <div class="k-stage"><div #chart style="height: 220px"></div></div>
    <button class="k-btn is-quiet" (click)="draw(chart)">画图</button>
  `,
})
export class GestureSample {
  readonly #chartService = inject(ChartService);
  protected readonly names = DIRECTIONS;
  /**
   * Shown until the first gesture is reported, then replaced by a name from the list.
   */
  protected readonly direction = signal('请滑动');

  protected async draw(element: HTMLElement): Promise<void> {
    // Labels and values pair up by position, so both arrays need the same length.
    await this.#chartService.loadChartAndInit(element, {
      xAxis: { type: 'category', data: ['初', '1时', '2时', '即'] },
      yAxis: { type: 'value', scale: true },
      series: [{ type: 'line', data: [1.72, 1.7, 1.65, 1.62] }],
    });
  }
}
