import { inject, Injectable } from '@angular/core';

import { NETWORK_ERROR_MSG } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

/** Sends what a form holds: the user waits, and reads why it failed. */
@Injectable({ providedIn: 'root' })
export class FormRequest {
  readonly #alert = inject(AlertService);

  /** Answers nothing when it failed. */
  async send<T>(request: () => Promise<T>, failure = NETWORK_ERROR_MSG, patienceMs = 5000): Promise<T | undefined> {
    void this.#alert.loading(patienceMs);
    try {
      return await request();
    } catch (error) {
      void tellFailure(this.#alert, error, 'short', failure);
      return undefined;
    } finally {
      this.#alert.hideLoading();
    }
  }
}
