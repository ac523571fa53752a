import { Injectable } from '@angular/core';

import { paidInDevelopment, pluginError } from './development-payment';
import { ShellPlugin } from './shell-plugin';

export interface WechatShareRequest {
  message: {
    title: string;
    /** Address or data address of the small picture. */
    thumb: string;
    description: string;
    media: { type: number; webpageUrl?: string; image?: string };
  };
  scene: number;
}

/** The order as the server signed it. */
export type WechatPaymentRequest = Record<string, string>;

interface WechatPlugin {
  isInstalled(): Promise<{ installed: boolean }>;
  share(request: WechatShareRequest): Promise<void>;
  auth(options: { scope: string; state: string }): Promise<{ code: string }>;
  sendPaymentRequest(request: WechatPaymentRequest): Promise<void>;
}

const wechat = new ShellPlugin<WechatPlugin>('WechatSdk', {
  isInstalled: () => Promise.resolve({ installed: true }),
  share: () => Promise.resolve(),
  auth: () => Promise.resolve({ code: 'dev-wechat-code' }),
  sendPaymentRequest: async order => {
    if (!(await paidInDevelopment(order))) throw pluginError('用户点击取消并返回');
  },
});

/** Every call rejects with "plugin no found" without the SDK. */
@Injectable({ providedIn: 'root' })
export class WechatSdk {
  get present(): boolean {
    return wechat.present;
  }

  async isInstalled(): Promise<boolean> {
    return (await wechat.call(sdk => sdk.isInstalled())).installed;
  }

  share(request: WechatShareRequest): Promise<void> {
    return wechat.call(sdk => sdk.share(request));
  }

  auth(scope: string, state: string): Promise<{ code: string }> {
    return wechat.call(sdk => sdk.auth({ scope, state }));
  }

  sendPaymentRequest(request: WechatPaymentRequest): Promise<void> {
    return wechat.call(sdk => sdk.sendPaymentRequest(request));
  }
}
