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
  #given = false;
  #agree?: () => void;
  /** Resolves when the user agrees in this launch. */
  readonly agreed = new Promise<void>(resolve => (this.#agree = resolve));

  /** Holds until the app is closed: a user who clears the cache is asked again at the next start, not cut off from the servers. */
  get given(): boolean {
    this.#given ||= this.#storage.get(CONSENT_KEY) !== '';
    return this.#given;
  }

  give(): void {
    this.#storage.set(CONSENT_KEY, 1);
    this.#agree?.();
  }
}
