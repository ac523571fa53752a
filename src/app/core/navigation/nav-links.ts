import { Directive, inject, input } from '@angular/core';

import { NavService, type PageParams } from './nav-service';
import type { PageKey } from './pages';

/** Opens a page on a tap: `<button navPush="MyFollowPage" [navPushParam]="{ tab: 'me' }">`. */
@Directive({ selector: '[navPush]', host: { '(click)': 'open()' } })
export class NavPushDirective {
  readonly #nav = inject(NavService);
  readonly navPush = input.required<PageKey>();
  readonly navPushParam = input<PageParams>();

  protected open(): void {
    this.#nav.push(this.navPush(), this.navPushParam()).catch((error: unknown) => console.error(error));
  }
}

/** Goes back one page on a tap. */
@Directive({ selector: '[navPop]', host: { '(click)': 'back()' } })
export class NavPopDirective {
  readonly #nav = inject(NavService);

  protected back(): void {
    void this.#nav.pop();
  }
}
