import { Directive, ElementRef, inject, input, type OnInit } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';

/** Hides what some channels must not show: `<a hide-waiwei>`; with `hide-waiwei="ios"` what iPhones must not show. */
@Directive({ selector: '[hide-waiwei]' })
export class HideWaiweiDirective implements OnInit {
  readonly #config = inject(AppConfig);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly hideFor = input('', { alias: 'hide-waiwei' });

  ngOnInit(): void {
    const shown = this.hideFor() === 'ios' ? this.#config.iosSwitchOff : this.#config.showWaiwei;
    if (!shown) this.#element.style.display = 'none';
  }
}
