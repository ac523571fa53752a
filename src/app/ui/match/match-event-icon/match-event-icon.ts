/*
 * Turns the type of a match event into the name of a drawing, which the component offers to its
 * template as `drawing`.
 */
import { Component, computed, input } from '@angular/core';

import * as event from '@app/core/sports/match-event';

/**
 * Several types may share a drawing: a goal and a scored kick are both 'goal', and both kinds of
 * miss are 'missed'. A type that is absent here gives undefined.
 */
const DRAWINGS: Readonly<Record<number, string | undefined>> = {
  [event.GOAL]: 'goal',
  [event.RED_CARD]: 'red',
  [event.YELLOW_CARD]: 'yellow',
  [event.PENALTY_GOAL]: 'penalty',
  [event.OWN_GOAL]: 'own-goal',
  [event.SECOND_YELLOW]: 'second-yellow',
  [event.CHANGE]: 'change',
  [event.PENALTY_MISSED]: 'missed',
  [event.KICK_SCORED]: 'goal',
  [event.KICK_MISSED]: 'missed',
};

/** The small icon of a football match event, by its type; types without one draw nothing. */
@Component({
  selector: 'match-ft-event-icon',
  templateUrl: './match-event-icon.html',
  styles: `
    :host {
      display: contents;
    }
    svg {
      flex: none;
      vertical-align: -2px;
    }
    .ball {
      fill: var(--k-surface);
      stroke: var(--k-text);
    }
    .patch {
      fill: var(--k-text);
    }
    .scored {
      fill: var(--k-green);
    }
    .against {
      fill: var(--k-red);
    }
    .sign {
      fill: none;
      stroke: var(--k-surface);
    }
  `,
})
export class MatchEventIconComponent {
  readonly type = input<number | string>();
  /** 10 or 16 pixels. */
  readonly width = input<10 | 16>(16);
  /**
   * Types may come as text, so they are made numbers before the lookup; a missing type becomes NaN
   * and finds nothing. A width other than 10 or 16 that gets past the type check also gives no
   * drawing.
   */
  protected readonly drawing = computed(() => ([10, 16].includes(this.width()) ? DRAWINGS[Number(this.type())] : undefined));
}
