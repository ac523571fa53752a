import { Component, input } from '@angular/core';

import { Icon } from '../icon/icon';

/** At the end of a text on sale: what it costs, or did. */
@Component({
  selector: 'sale-price',
  imports: [Icon],
  template: `
    @if (bought() && price()) {
      <span>{{ price() }}金币</span>
    } @else if (price()) {
      <span class="k-price"
        ><k-icon name="coin" /><b>{{ price() }}</b
        >金币</span
      >
    } @else if (price() === 0) {
      <span class="k-price is-free">免费</span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class SalePrice {
  readonly price = input<number>();
  readonly bought = input<boolean>();
}
