import { booleanAttribute, Directive, inject, input } from '@angular/core';

import { StatisticsService } from './statistics-service';

/** Reports taps: `<button rfc="wddl-dl" [jsonParams]="{ type: 1 }">`. */
@Directive({
  selector: '[rfc]',
  // Angular hands a bound `disabled` to the directive alone: the button itself must still get it.
  host: { '(click)': 'onclick()', '[attr.disabled]': "disabled() ? '' : null" },
})
export class RfcDirective {
  readonly #statistics = inject(StatisticsService);
  readonly rfc = input.required<string>();
  readonly jsonParams = input<object>();
  readonly disabled = input(false, { transform: booleanAttribute });

  protected onclick(): void {
    if (!this.disabled()) this.#statistics.reportTap(this.rfc(), this.jsonParams());
  }
}
