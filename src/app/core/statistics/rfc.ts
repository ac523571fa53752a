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

  /** Waits, so that the report doesn't compete with what the tap itself asks for. */
  protected onclick(): void {
    if (this.disabled()) return;
    const key = this.rfc();
    const params = this.jsonParams();
    setTimeout(() => {
      if (key) {
        console.log('rfcClick', key, params);
        void this.#statistics.reportStatisticForClick(key, params);
      } else console.error('key值为空');
    }, 500);
  }
}
