import { Component, input, output } from '@angular/core';

import { Icon } from '../icon/icon';

/** What a `k-pick` or a header cell opens below itself: `<k-menu [items]="['全部', '未开赛']" [current]="0" (choose)="…" />`. */
@Component({
  selector: 'k-menu',
  imports: [Icon],
  template: `
    @for (item of items(); track $index) {
      <button
        class="option"
        role="option"
        [class.is-on]="$index === current()"
        [attr.aria-selected]="$index === current()"
        (click)="choose.emit($index)"
      >
        {{ item }}
        @if ($index === current()) {
          <k-icon name="checkmark" />
        }
      </button>
    }
  `,
  styleUrl: './menu.css',
  host: { role: 'listbox' },
})
export class Menu {
  readonly items = input.required<readonly string[]>();
  /** The place of the current one in `items`. */
  readonly current = input.required<number>();
  /** Comes for the current one too. */
  readonly choose = output<number>();
}
