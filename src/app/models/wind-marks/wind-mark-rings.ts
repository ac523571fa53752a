/*
 * Draws two rings for a basketball match, the away side on the left and the home side on the
 * right, with the number of experts and the handicap between them. Text and arc come from
 * different fields: the text is worked out here from head counts, while the arc uses the
 * percentage sent with the mark.
 */
import { Component, computed, input } from '@angular/core';

import type { WindMarkInfo } from './wind-mark-info';

/** Which side of a basketball match the experts expect to win with the handicap. */
@Component({
  selector: 'wind-mark-rings',
  template: `
    @let view = rings();
    @for (ring of view; track ring.side) {
      <div [class]="ring.side">
        <span class="ring">
          <svg viewBox="0 0 48 48" aria-hidden="true">
            <circle cx="24" cy="24" r="20" />
            @if (ring.fill > 0) {
              <circle
                class="fill"
                cx="24"
                cy="24"
                r="20"
                pathLength="100"
                transform="rotate(-90 24 24)"
                [style.stroke-dasharray]="ring.fill + ' 100'"
              />
            }
          </svg>
          <b>{{ ring.text }}</b>
        </span>
        {{ ring.name }}
      </div>
    }
    <div class="mid">
      <b>{{ windMark().tjExpertCount ?? 0 }}位专家推荐</b>
      结果分布
      <span>{{ line() }}</span>
    </div>
    <p>数据将随时根据专家推荐结果实时更新</p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1.4fr 1fr;
      align-items: center;
      gap: var(--k-2);
      font-size: var(--k-fs-note);
      text-align: center;
    }
    div {
      display: grid;
      grid-row: 1;
      justify-items: center;
      gap: var(--k-1);
    }
    .away {
      grid-column: 1;
      color: var(--k-lose);
    }
    .mid {
      grid-column: 2;
      color: var(--k-text-3);
    }
    .mid b {
      color: var(--k-text);
    }
    .home {
      grid-column: 3;
      color: var(--k-win);
    }
    .ring {
      display: grid;
      width: 72px;
      height: 72px;
    }
    .ring > * {
      grid-area: 1 / 1;
      place-self: center;
    }
    .ring > b {
      font-size: var(--k-fs-lead);
    }
    svg {
      width: 100%;
    }
    circle {
      fill: none;
      stroke: var(--k-line);
      stroke-width: 5;
    }
    .fill {
      stroke: currentColor;
    }
    p {
      grid-column: 1 / -1;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class WindMarkRings {
  readonly windMark = input.required<WindMarkInfo>();

  /**
   * The defaults cover a mark without data: both rings then read 0 and have no arc.
   */
  protected readonly rings = computed(() => {
    const { tjExpertCount = 0, data = {} } = this.windMark();
    // Each share is rounded by itself, so the two need not add up to 100: with 8 experts, 1 and 7
    // give 13% and 88%. Without experts the text is a bare '0', which also avoids dividing by
    // zero.
    const share = (people = 0): string => (tjExpertCount ? `${Math.round((people * 100) / tjExpertCount)}%` : '0');
    // `side` is both the CSS class that places and colours the ring and the key by which the
    // template tracks it. `fill` needs no conversion, because the circle's `pathLength` is 100.
    return [
      { side: 'away', name: '客胜', text: share(data.rqLosePeople), fill: data.rqLosePercent ?? 0 },
      { side: 'home', name: '主胜', text: share(data.rqWinPeople), fill: data.rqWinPercent ?? 0 },
    ];
  });
  protected readonly line = computed(() => {
    const line = this.windMark().data?.handicap ?? 0;
    // Seen from the home side, with a plus sign added only above zero: 1.5 gives '主+1.5', -4.5
    // gives '主-4.5' and 0 gives '主0'.
    return `主${line > 0 ? '+' : ''}${line}`;
  });
}
