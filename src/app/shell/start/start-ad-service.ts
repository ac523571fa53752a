import { inject, Injectable } from '@angular/core';

import { StorageService } from '@app/core/storage/storage-service';
import { PLUGIN_NOT_FOUND } from '@app/platform/bridge';
import { SplashAds } from '@app/platform/splash-ads';

export const START_AD_KEY = 'START_AD_CONFIG_CACHE';

/** The ad that may cover the start. */
@Injectable({ providedIn: 'root' })
export class StartAdService {
  readonly #sdks = inject(SplashAds);
  /** As the server said at the last start: this one must not wait for an answer. */
  readonly closeStartAd = inject(StorageService).get(START_AD_KEY) !== '';

  async initSdk(): Promise<void> {
    if (!this.#sdks.first.present) throw PLUGIN_NOT_FOUND;
    await this.#sdks.first.init();
  }

  startSplash(): Promise<void> {
    const { first, second } = this.#sdks;
    return (first.present ? first : second).showSplash();
  }
}
