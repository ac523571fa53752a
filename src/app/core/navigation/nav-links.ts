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

/** The page slides away for this long, its back arrow with it. */
const LEAVING_MS = 600;

/** Goes back one page on a tap. */
@Directive({ selector: '[navPop]', host: { '(click)': 'back($event)' } })
export class NavPopDirective {
  readonly #nav = inject(NavService);
  #tapped = -LEAVING_MS;

  /** The second half of a double tap must not leave the next page too. */
  protected back({ timeStamp }: Event): void {
    if (timeStamp - this.#tapped < LEAVING_MS) return;
    this.#tapped = timeStamp;
    void this.#nav.pop();
  }
}
