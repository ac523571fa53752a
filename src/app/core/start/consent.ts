import { inject, Injectable } from '@angular/core';

import { StorageService } from '../storage/storage-service';
import { CONSENT_KEY } from './consent-key';

/**
 * Whether the user has agreed to the service agreement and the privacy policy. Before that nothing of the device is read,
 * and no server is asked, also where a link opens a page at the first visit.
 */
@Injectable({ providedIn: 'root' })
export class Consent {
  readonly #storage = inject(StorageService);
  #agree?: () => void;
  /** Resolves when the user agrees in this launch. */
  readonly agreed = new Promise<void>(resolve => (this.#agree = resolve));

  get given(): boolean {
    return this.#storage.get(CONSENT_KEY) !== '';
  }

  give(): void {
    this.#storage.set(CONSENT_KEY, 1);
    this.#agree?.();
  }
}
