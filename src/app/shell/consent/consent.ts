import { inject, Injectable } from '@angular/core';

import { StorageService } from '@app/core/storage/storage-service';

const KEY = 'vmox_policy_agree8.0.1';

/** Whether the user has agreed to the service agreement and the privacy policy. Before that nothing of the device is read. */
@Injectable({ providedIn: 'root' })
export class Consent {
  readonly #storage = inject(StorageService);

  get given(): boolean {
    return this.#storage.get(KEY) !== '';
  }

  give(): void {
    this.#storage.set(KEY, 1);
  }
}
