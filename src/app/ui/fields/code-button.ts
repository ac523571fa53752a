import { Component, input } from '@angular/core';

import { oneAtATime } from '@app/core/screens/one-at-a-time';

/** What counts down to the next SMS code. */
export interface CodeWait {
  readonly canSend: boolean;
  readonly leftTime: number;
}

/** Asks for an SMS code, and shows the seconds until it may be asked for again. Stands inside a `k-text-field`. */
@Component({
  selector: 'code-button',
  template: `
    @if (center()?.canSend === false) {
      <button class="k-text-btn is-off" type="button" disabled>{{ center()?.leftTime }}{{ unit() }}</button>
    } @else {
      <button class="k-text-btn" type="button" [class.is-off]="run.busy()" (click)="run()">{{ label() }}</button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      flex: none;
      white-space: nowrap;
    }
  `,
})
export class CodeButton {
  /** Without one the button always offers to send. */
  readonly center = input<CodeWait>();
  readonly send = input.required<() => Promise<void>>();
  readonly label = input('获取验证码');
  /** What follows the seconds. */
  readonly unit = input('s后重发');

  protected readonly run = oneAtATime(() => this.send()());
}
