/*
 * Draws the experts' win, draw and lose rates of one mark as a coloured bar with a line of texts
 * below it. Both come from the one list `shares`, so they can't disagree. When `useRq` is 0 or
 * there is no data, a single note takes their place. The button opens the history of the rates for
 * the same mark, with the same choice of handicap as the names shown.
 */
import { Component, computed, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { Icon } from '@app/ui/icon/icon';

import { openProbabilityChange } from './probability-change';
import { HOST } from './unlock-way';
import { outcomeNames, type WindMarkInfo, WITH_HANDICAP } from './wind-mark-info';

/** What share of the experts expects which outcome, and the way to how that moved. */
@Component({
  selector: 'wind-mark-trend',
  imports: [Icon],
  template: `
    @if (windMark().data?.useRq) {
      <div class="head">
        <b>专家风向</b>
        <small>根据专家推荐结果实时更新</small>
        <button class="k-text-btn" (click)="openChanges()">变化轨迹<k-icon name="chevron-forward" /></button>
      </div>
      <div class="bar">
        @for (share of shares(); track $index) {
          <i [class]="share.side" [style.width.%]="share.rate"></i>
        }
      </div>
      <div class="shares">
        @for (share of shares(); track $index) {
          <span [class]="share.side"
            ><b>{{ share.text }}</b> {{ share.name }}</span
          >
        }
      </div>
    } @else {
      <p>数据根据专家推荐结果实时更新</p>
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--k-fs-meta);
    }
    .head {
      display: flex;
      align-items: center;
      gap: var(--k-2);
    }
    .head b {
      font-size: var(--k-fs-note);
    }
    small,
    p {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    p {
      text-align: center;
    }
    .k-text-btn {
      position: relative;
      margin-left: auto;
      white-space: nowrap;
    }
    .bar {
      display: flex;
      gap: 2px;
      height: 8px;
      overflow: hidden;
      border-radius: var(--k-r-full);
    }
    .bar > i {
      background: currentColor;
    }
    .shares {
      display: flex;
      justify-content: space-between;
      margin-top: var(--k-1);
    }
    .shares b {
      font-size: var(--k-fs-body);
    }
    .win {
      color: var(--k-win);
    }
    .draw {
      color: var(--k-draw);
    }
    .lose {
      color: var(--k-lose);
    }
  `,
})
export class WindMarkTrend {
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  readonly windMark = input.required<WindMarkInfo>();
  readonly from = input.required<number>();

  /**
   * Decides only which names are used and which history is opened; the rates are the same three
   * fields either way.
   */
  readonly #withHandicap = computed(() => this.windMark().data?.useRq === WITH_HANDICAP);
  /**
   * Rates, names and sides are matched by position, so `outcomeNames` has to answer in the order
   * win, draw, lose. The sides double as CSS classes that set the colours.
   */
  protected readonly shares = computed(() => {
    const { winRate, drawRate, loseRate } = this.windMark();
    const names = outcomeNames(this.#withHandicap());
    // Rates of 60, 40 and 0 give widths of 60, 40 and 0 percent and the texts "60%", "40%" and
    // "0": a zero is shown without a percent sign. A missing rate takes no width and leaves its
    // text blank, so unknown and zero stay distinguishable.
    return [winRate, drawRate, loseRate].map((rate, i) => ({
      side: ['win', 'draw', 'lose'][i],
      name: names[i],
      rate: rate ?? 0,
      text: rate ? `${rate}%` : (rate ?? ''),
    }));
  });

  /**
   * The tap is reported on the match page only, while the history opens from every host.
   */
  protected openChanges(): void {
    if (this.from() === HOST.match) this.#statistics.reportTap('zqbs-zhuanjia-zjfxb-glbhgj');
    void openProbabilityChange(this.#alert, this.windMark().id, this.#withHandicap());
  }
}
