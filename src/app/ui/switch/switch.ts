/*
 * Draws an on/off button whose state lives in the two-way model `on`: a tap writes the opposite
 * value, which also reaches the parent's binding.
 */
import { Component, input, model } from '@angular/core';

/** `<k-switch label="进球声音" [(on)]="sound" />`, at the end of a `k-cell`. */
@Component({
  selector: 'k-switch',
  template: `
    <button
      class="k-switch"
      role="switch"
      [class.is-on]="on()"
      [attr.aria-checked]="on()"
      [attr.aria-label]="label()"
      (click)="on.set(!on())"
    ></button>
  `,
  styles: `
    :host {
      display: flex;
      margin-left: auto;
    }
  `,
})
export class Switch {
  readonly label = input.required<string>();
  readonly on = model.required<boolean>();
}
