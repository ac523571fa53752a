/*
 * Draws a full circle and lays a dashed one over it, whose single dash is the second value's
 * share. As pathLength is 100, the percentage from mode 3 serves directly as the dash length, and
 * the turn by -90 moves its start from the right to the top. Two short lines in the surface colour
 * part the arcs, one at the top and one at the angle from mode 4: [60, 40] gives a dash of 40 and
 * a line turned by 144 degrees.
 */
import { Component, computed, input } from '@angular/core';

import { RingAnglePipe } from '../pipes/ring-angle-pipe';

/** What two sides have of the same thing, as parts of a ring: the second one's blue arc grows clockwise from the top. Grey without values. */
@Component({
  selector: 'ring-gauge',
  imports: [RingAnglePipe],
  template: `
    <svg viewBox="0 0 48 48" aria-hidden="true">
      <circle cx="24" cy="24" r="20" [class.first]="hasValues()" />
      @if (hasValues()) {
        <circle
          class="second"
          cx="24"
          cy="24"
          r="20"
          pathLength="100"
          transform="rotate(-90 24 24)"
          [style.stroke-dasharray]="(values() | ringAngle: 1 : 3) + ' 100'"
        />
        <path class="end" d="M24 0v8" />
        <path class="end" d="M24 0v8" [attr.transform]="'rotate(' + (values() | ringAngle: 1 : 4) + ' 24 24)'" />
      }
    </svg>
  `,
  styles: `
    :host {
      display: block;
      width: 48px;
      height: 48px;
    }
    circle {
      fill: none;
      stroke: var(--k-line);
      stroke-width: 5;
    }
    .first {
      stroke: var(--k-win);
    }
    .second {
      stroke: var(--k-lose);
    }
    .end {
      stroke: var(--k-surface);
      stroke-width: 2;
    }
  `,
})
export class RingGauge {
  readonly values = input.required<readonly [number, number]>();
  /**
   * With [0, 0] only the base circle is drawn, without the class that colours it.
   */
  protected readonly hasValues = computed(() => this.values().some(value => value > 0));
}
