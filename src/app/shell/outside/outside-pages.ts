import { inject, Injectable } from '@angular/core';

import { NavService, type PageParams } from '@app/core/navigation/nav-service';

const MOST_TRIES = 60;

/** Opens pages that links, push messages and commands ask for. */
@Injectable({ providedIn: 'root' })
export class OutsidePages {
  readonly #nav = inject(NavService);

  /** Rejects when the app has no such page. One that cannot be opened yet, for want of a network, is tried again for two minutes. */
  async open(page: string, params: PageParams | undefined, tries = 0): Promise<void> {
    try {
      // Anyone can write a link: the words of the payment pages are the app's own.
      await this.#nav.openPage(page, { ...params, errorMsg: undefined, ableBalance: undefined });
    } catch (error) {
      if (isRefused(error)) throw error;
      if (tries < MOST_TRIES) setTimeout(() => void this.open(page, params, tries + 1).catch(() => undefined), 2000);
    }
  }
}

/** The navigator answers with a message of its own for an unknown page and for values that cannot stand in its address. */
const isRefused = (error: unknown): boolean => typeof error === 'object' && error !== null && 'msg' in error;
