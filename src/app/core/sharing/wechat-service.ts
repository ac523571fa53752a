import { inject, Injectable } from '@angular/core';

import { type WechatPaymentRequest, WechatSdk, type WechatShareRequest } from '@app/platform/wechat-sdk';

/** WeChat for sharing, signing in and paying. Rejects with the SDK's error, or with "plugin no found" without the SDK. */
@Injectable({ providedIn: 'root' })
export class WechatService {
  readonly #sdk = inject(WechatSdk);

  readonly Scene = { SESSION: 0, TIMELINE: 1, FAVORITE: 2 } as const;
  readonly Type = { APP: 1, EMOTION: 2, FILE: 3, IMAGE: 4, MUSIC: 5, VIDEO: 6, WEBPAGE: 7 } as const;

  get present(): boolean {
    return this.#sdk.present;
  }

  isInstalled(): Promise<boolean> {
    return this.#sdk.isInstalled();
  }

  share(request: WechatShareRequest): Promise<void> {
    return this.#sdk.share(request);
  }

  auth(scope: string, state: string): Promise<{ code: string }> {
    return this.#sdk.auth(scope, state);
  }

  sendPaymentRequest(request: WechatPaymentRequest): Promise<void> {
    return this.#sdk.sendPaymentRequest(request);
  }
}
