/*
 * Draws six bars for a football match, three for the plain outcomes and three for those with the
 * handicap. All of it is derived from the one input: the counts are collected first, then scaled
 * against the largest of the six, so the two groups can be compared by height.
 */
import { Component, computed, input } from '@angular/core';

import type { WindMarkData } from './wind-mark-info';

/** How many experts expect which outcome of a football match, without and with the handicap. */
@Component({
  selector: 'wind-mark-map',
  template: `
    @for (bar of bars(); track $index) {
      <div [class]="bar.side">
        <span class="bar"><i [style.height.%]="bar.height"></i></span>
        <b>{{ bar.name }}</b>
        <small [class.is-none]="!bar.count">{{ bar.count }}人</small>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(6, 1fr);
      gap: var(--k-1);
      text-align: center;
    }
    :host:empty {
      display: none;
    }
    div {
      display: grid;
      justify-items: center;
      min-width: 0;
    }
    .bar {
      display: flex;
      align-items: flex-end;
      width: 100%;
      max-width: 32px;
      height: 64px;
      overflow: hidden;
      border-radius: var(--k-r-s);
      background: var(--k-well);
    }
    .bar > i {
      width: 100%;
      background: currentColor;
    }
    b {
      margin-top: var(--k-1);
      font-size: var(--k-fs-meta);
      font-weight: var(--k-strong);
      white-space: nowrap;
    }
    small {
      font-size: var(--k-fs-meta);
      color: var(--k-text);
    }
    .is-none {
      color: var(--k-text-3);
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
export class WindMarkMapComponent {
  readonly data = input<WindMarkData>();

  protected readonly bars = computed(() => {
    const data = this.data();
    // No data gives no bars, so the host has no elements and its `:empty` style hides it.
    if (!data) return [];
    // Put before the last three names: a handicap of -1 gives '-1主胜'. A positive one gets no plus
    // sign, and a missing one leaves the plain names.
    const line = data.handicap ?? '';
    const bars = [
      { side: 'win', name: '主胜', count: data.winPeople ?? 0 },
      { side: 'draw', name: '平', count: data.drawPeople ?? 0 },
      { side: 'lose', name: '客胜', count: data.losePeople ?? 0 },
      { side: 'win', name: `${line}主胜`, count: data.rqWinPeople ?? 0 },
      { side: 'draw', name: `${line}平`, count: data.rqDrawPeople ?? 0 },
      { side: 'lose', name: `${line}客胜`, count: data.rqLosePeople ?? 0 },
    ];
    // When all counts are 0 the divisor becomes 1, since 0 / 0 would give NaN as a height.
    const most = Math.max(...bars.map(({ count }) => count)) || 1;
    // Heights are percentages of the bar's box: with counts of 8, 4 and 2 at the top of the six,
    // the bars stand at 100, 50 and 25.
    return bars.map(bar => ({ ...bar, height: (bar.count / most) * 100 }));
  });
}
