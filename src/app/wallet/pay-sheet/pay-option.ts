import { Component, input } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

/** A way to pay among the options of a pay sheet, with a tick. */
@Component({
  selector: '[pay-option]',
  imports: [Icon],
  template: `
    <span class="k-tick" [class.is-on]="applied()"><k-icon [name]="applied() ? 'checkmark-circle' : 'ellipse-outline'" /></span>
    <ng-content />
  `,
  host: { class: 'k-cell', role: 'checkbox', tabindex: '0', '[attr.aria-checked]': 'applied()' },
})
export class PayOption {
  readonly applied = input.required<boolean>();
}
