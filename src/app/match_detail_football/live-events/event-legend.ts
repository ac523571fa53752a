/*
 * Lays out a key to the icons of the timeline: one icon and its name for each entry of
 * EVENT_NAMES, in the order of that map, four to a row.
 */
import { Component } from '@angular/core';

import { EVENT_NAMES } from '@app/core/sports/match-event';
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
  /**
   * Spreading the map gives [type, name] pairs, which is why the template takes event[0] for the
   * icon and event[1] for the label.
   */
  protected readonly events = [...EVENT_NAMES];
}
