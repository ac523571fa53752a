import { Component, input, output } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';

/** Shown once: what a swipe does in a feed. */
@Component({
  selector: 'swipe-tip',
  imports: [Icon],
  template: `<k-icon [name]="icon()" /><b>{{ words() }}</b> <button class="k-btn is-small">{{ button() }}</button>`,
  styles: `
    :host {
      position: absolute;
      z-index: 3;
      inset: 0;
      display: grid;
      align-content: center;
      justify-items: center;
      gap: var(--k-4);
      background: var(--k-toast);
      color: var(--k-on-night);
    }
    k-icon {
      font-size: 48px;
    }
    b {
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
    }
    button {
      width: auto;
    }
  `,
  // A tap or a swipe ends it; at the first touch already, what lies below would get the click.
  host: { '(click)': 'done.emit()', '(touchmove)': 'done.emit()' },
})
export class SwipeTip {
  readonly icon = input<IconName>('arrow-up');
  readonly words = input.required<string>();
  readonly button = input('知道了');
  readonly done = output();
}
