import { inject } from '@angular/core';

import { isLost, NETWORK_ERROR_MSG } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';

/** Sends what a form holds: the user waits, and reads why it failed. One for each form, so that what was typed goes with it. */
export class FormRequest {
  readonly #alert = inject(AlertService);
  readonly #root = inject(RootService);
  /** What was sent when the last answer got lost. */
  #lost?: string;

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

  /** The code for `what` counts once. After a lost answer the server may have it, now or a moment later: each failure asks. */
  async sendOnce(what: string, request: () => Promise<unknown>, isThere: () => Promise<boolean>): Promise<unknown> {
    try {
      return await request();
    } catch (error) {
      if (isLost(error)) this.#lost = what;
      if (this.#lost !== what) throw error;
      if (await isThere().finally(() => this.#root.setUserInfoNeedUpdate())) return true;
      throw error;
    }
  }
}
