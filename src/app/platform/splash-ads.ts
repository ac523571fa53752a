import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

/** One vendor's ad that covers the start. */
interface SplashAdPlugin {
  init(): Promise<void>;
  /** Resolves when the ad was shown. */
  showSplash(): Promise<void>;
}

/** One vendor's SDK. Every call rejects with "plugin no found" without it. */
export class SplashAdSdk {
  readonly #plugin: ShellPlugin<SplashAdPlugin>;

  constructor(name: string) {
    this.#plugin = new ShellPlugin<SplashAdPlugin>(name);
  }

  get present(): boolean {
    return this.#plugin.present;
  }

  init(): Promise<void> {
    return this.#plugin.call(sdk => sdk.init());
  }

  showSplash(): Promise<void> {
    return this.#plugin.call(sdk => sdk.showSplash());
  }
}

@Injectable({ providedIn: 'root' })
export class SplashAds {
  readonly first = new SplashAdSdk('FirstSplashAd');
  readonly second = new SplashAdSdk('SecondSplashAd');
}
