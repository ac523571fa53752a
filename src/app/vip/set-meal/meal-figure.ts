/*
 * Stacks a bold figure over its label; the parent can set the size of the figure through
 * `--figure-size`.
 */
import { Component, input } from '@angular/core';

/** A figure of a package over what it counts. */
@Component({
  selector: 'meal-figure',
  template: `<b [class.is-on]="stressed()">{{ figure() }}</b
    >{{ name() }}`,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      font-size: var(--k-fs-tag);
      color: var(--k-text-3);
    }
    b {
      font-size: var(--figure-size, var(--k-fs-lead));
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .is-on {
      color: var(--k-red);
    }
  `,
})
export class MealFigure {
  /**
   * Has to be bound, yet may be undefined while the value isn't known; the label then stands
   * alone.
   */
  readonly figure = input.required<number | string | undefined>();
  readonly name = input.required<string>();
  readonly stressed = input(false);
}
