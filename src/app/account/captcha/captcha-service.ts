import { inject, Injectable } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';

import { openSliderCaptcha } from './slider-captcha';

/** Asks for a solved puzzle before logins and SMS codes. */
@Injectable({ providedIn: 'root' })
export class CaptchaService {
  readonly #alert = inject(AlertService);

  /** Completes once the user has solved a puzzle, and rejects when it was closed unsolved. */
  async checkWithCaptcha(): Promise<void> {
    const answer = await openSliderCaptcha(this.#alert);
    if (answer?.success !== 1) throw undefined;
  }
}
