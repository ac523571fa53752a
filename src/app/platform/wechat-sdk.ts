import { Injectable } from '@angular/core';

import { paidInDevelopment, pluginError } from './development-payment';
import { ShellPlugin } from './shell-plugin';

export interface WechatShareRequest {
  message: {
    title: string;
    /** Address or data address of the small picture. */
    thumb: string;
    description: string;
    /** `type` 7 is a page with its address, 2 a picture alone: its address or data address. */
    media: { type: number; webpageUrl?: string; image?: string };
  };
  /** 0 a chat, 1 the timeline. */
  scene: number;
}

/** The order as the server signed it. */
export type WechatPaymentRequest = Record<string, string>;

interface WechatPlugin {
  isInstalled(): Promise<{ installed: boolean }>;
  share(request: WechatShareRequest): Promise<void>;
  /** `code` is what the server logs the user in with. */
  auth(options: { scope: string; state: string }): Promise<{ code: string }>;
  /** Resolves when it is paid. Rejects with the message "用户点击取消并返回" when the user gives up. */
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

  /** Rejects with the SDK's message. */
  sendPaymentRequest(request: WechatPaymentRequest): Promise<void> {
    return wechat
      .call(sdk => sdk.sendPaymentRequest(request))
      .catch((error: unknown) => {
        throw error instanceof Error ? error.message : error;
      });
  }
}
