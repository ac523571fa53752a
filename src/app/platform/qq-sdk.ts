import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

export interface QqShareRequest {
  scene: 'QQ' | 'QZone';
  title: string;
  description: string;
  /** An address, or a picture's base64 text. */
  image: string;
  /** Only for a link card. */
  url?: string;
}

export interface QqSignIn {
  access_token: string;
  userid: string;
}

interface QqPlugin {
  isInstalled(): Promise<{ installed: boolean }>;
  signIn(): Promise<QqSignIn>;
  /** The picture alone. */
  shareImage(request: QqShareRequest): Promise<void>;
  /** A link card. */
  shareNews(request: QqShareRequest): Promise<void>;
}

const qq = new ShellPlugin<QqPlugin>('QqSdk', {
  isInstalled: () => Promise.resolve({ installed: true }),
  signIn: () => Promise.resolve({ access_token: 'dev-qq-token', userid: 'dev-qq-user' }),
  shareImage: () => Promise.resolve(),
  shareNews: () => Promise.resolve(),
});

/** Every call rejects with "plugin no found" without the SDK. */
@Injectable({ providedIn: 'root' })
export class QqSdk {
  get present(): boolean {
    return qq.present;
  }

  async isInstalled(): Promise<boolean> {
    return (await qq.call(sdk => sdk.isInstalled())).installed;
  }

  signIn(): Promise<QqSignIn> {
    return qq.call(sdk => sdk.signIn());
  }

  shareImage(request: QqShareRequest): Promise<void> {
    return qq.call(sdk => sdk.shareImage(request));
  }

  shareNews(request: QqShareRequest): Promise<void> {
    return qq.call(sdk => sdk.shareNews(request));
  }
}
