import { Component } from '@angular/core';

import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';

/** What the icons of match events mean. */
@Component({
  selector: 'event-legend',
  imports: [MatchEventIconComponent],
  template: `
    @for (event of events; track event[0]) {
      <span><match-ft-event-icon [type]="event[0]" />{{ event[1] }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(4, auto);
      justify-content: space-between;
      gap: var(--k-2) var(--k-1);
      font-size: var(--k-fs-meta);
      color: var(--k-text-2);
    }
    span {
      display: flex;
      align-items: center;
      gap: var(--k-1);
    }
  `,
  host: { class: 'k-card' },
})
export class EventLegend {
  protected readonly events = [
    [1, '进球'],
    [7, '点球'],
    [8, '乌龙球'],
    [30, '点球未进'],
    [2, '红牌'],
    [3, '黄牌'],
    [9, '两黄变红'],
    [11, '换人'],
  ] as const;
}
