import { Component, input, output, signal } from '@angular/core';

import { Icon } from '../../icon/icon';
import { OptionSheet, type SheetOption } from '../../sheet/option-sheet';

export interface Pick {
  heading: string;
  /** What is chosen, as the control shows it. */
  label: string | undefined;
  options: readonly SheetOption[];
  current: number;
}

/** Drop-downs side by side above a list, such as league and season; each opens its own sheet of options. */
@Component({
  selector: 'pick-bar',
  imports: [Icon, OptionSheet],
  template: `
    @for (pick of picks(); track $index) {
      <button class="k-pick" [class.is-on]="open() === $index" [attr.aria-expanded]="open() === $index" (click)="open.set($index)">
        <span class="k-cut">{{ pick.label || '-' }}</span><k-icon name="chevron-down" />
      </button>
    }
    @if (picks()[open()]; as pick) {
      <option-sheet
        [heading]="pick.heading"
        [options]="pick.options"
        [current]="pick.current"
        (choose)="take(pick, $event)"
        (dismiss)="open.set(-1)"
      />
    }
  `,
  styles: `
    :host {
      margin: 0;
      border-bottom: 1px solid var(--k-line);
    }
    .k-pick {
      min-width: 0;
    }
  `,
  host: { class: 'k-picks' },
})
export class PickBar {
  readonly picks = input.required<readonly Pick[]>();
  /** Only for another option than the current one. */
  readonly choose = output<{ pick: number; place: number }>();
  protected readonly open = signal(-1);

  protected take({ current }: Pick, place: number): void {
    if (place === current) return;
    const pick = this.open();
    this.open.set(-1);
    this.choose.emit({ pick, place });
  }
}
