import { Component, computed, input, output } from '@angular/core';

import { BASKETBALL, type RaceType } from '@app/core/sports/sport';
import type { LiveRoom, MatchMediaInfo } from '@app/live';
import { Icon } from '@app/ui/icon/icon';

/** Starts what can be watched of a match; in football its arrow opens the list of several rooms. Absent when there is nothing. */
@Component({
  selector: 'live-button',
  imports: [Icon],
  template: `
    @if (rooms().length && (media()?.is_video || media()?.is_cartoon)) {
      <div class="k-watch" [class.is-on]="isPlaying()">
        <button class="k-watch-part" (click)="start.emit()"><k-icon name="play" />{{ label() }}</button>
        @if (raceType() === 1 && rooms().length > 1) {
          <button class="k-watch-part" aria-label="选择直播间" (click)="choose.emit()"><k-icon name="chevron-down" /></button>
        }
      </div>
    }
  `,
  styles: `
    .k-watch {
      gap: 0;
      padding: 0;
    }
    .k-watch::after {
      content: none;
    }
    /* Each part is as large as a finger needs it. */
    .k-watch-part {
      display: flex;
      align-items: center;
      gap: var(--k-1);
      height: var(--k-hit);
      margin: -8px 0;
      padding: 0 10px;
    }
    .k-watch-part + .k-watch-part {
      margin-left: -10px;
    }
  `,
})
export class LiveButton {
  readonly raceType = input<RaceType>(1);
  readonly media = input<MatchMediaInfo>();
  readonly rooms = input.required<readonly LiveRoom[]>();
  readonly isPlaying = input(false);
  readonly isOver = input(false);
  readonly start = output();
  readonly choose = output();

  protected readonly label = computed(() => {
    if (this.raceType() === BASKETBALL) return '动画赛况';
    // Of a match that is over the animation alone goes on.
    return this.media()?.is_cartoon && (this.isOver() || this.rooms().length === 1) ? '动画' : '直播';
  });
}
