/*
 * Draws an icon, a heading and a line of text above whatever the parent projects, and holds no
 * state beyond its inputs.
 */
import { Component, input } from '@angular/core';

/** How a top-up or a withdrawal ended, over the buttons that lead on. */
@Component({
  selector: 'money-result',
  template: `
    <svg class="k-ico" aria-hidden="true"><use [attr.href]="failed() ? '#close-circle' : '#checkmark-circle'" /></svg>
    <h2>{{ heading() }}</h2>
    <p>{{ text() }}</p>
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--k-2);
      justify-items: center;
      padding: 56px var(--k-6) var(--k-8);
      background: var(--k-surface);
      text-align: center;
      color: var(--k-text-2);
    }
    svg {
      font-size: 56px;
      color: var(--k-green);
    }
    :host(.is-failed) > svg {
      color: var(--k-red);
    }
    h2 {
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    div {
      display: flex;
      gap: var(--k-3);
      width: 100%;
      margin-top: var(--k-5);
    }
  `,
  host: { '[class.is-failed]': 'failed()' },
})
export class MoneyResult {
  readonly heading = input.required<string>();
  /**
   * Interpolated like the heading, so markup in it shows up as plain characters.
   */
  readonly text = input.required<string>();
  /**
   * Picks the icon and, through the host class `is-failed`, its colour. Left out it is false: a
   * failure text would then stand under a green checkmark.
   */
  readonly failed = input(false);
}
