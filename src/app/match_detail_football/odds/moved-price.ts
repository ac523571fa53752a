import { Component, computed, input } from '@angular/core';

import type { Price } from './companies';

/** A price, red with an arrow after it rose and green after it fell. */
@Component({
  selector: 'moved-price',
  template: `{{ price().text }}`,
  host: { class: 'k-odd', '[class.is-up]': 'way() === 1', '[class.is-down]': 'way() === -1' },
})
export class MovedPrice {
  readonly price = input.required<Price>();
  protected readonly way = computed(() => Number(this.price().flag));
}
