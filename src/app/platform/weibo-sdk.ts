import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

export interface WeiboShareRequest {
  url: string;
  title: string;
  description: string;
  defaultText: string;
  /** The card's small picture. */
  image?: string;
  /** The picture shared alone: an address, or its base64 text. */
  bigImage?: string;
}

export interface WeiboSignIn {
  access_token: string;
  userId: string;
}

interface WeiboPlugin {
  isInstalled(): Promise<{ installed: boolean }>;
  signIn(): Promise<WeiboSignIn>;
  share(request: WeiboShareRequest): Promise<void>;
}

const weibo = new ShellPlugin<WeiboPlugin>('WeiboSdk', {
  isInstalled: () => Promise.resolve({ installed: true }),
  signIn: () => Promise.resolve({ access_token: 'dev-weibo-token', userId: 'dev-weibo-user' }),
  share: () => Promise.resolve(),
});

/** Every call rejects with "plugin no found" without the SDK. */
@Injectable({ providedIn: 'root' })
export class WeiboSdk {
  get present(): boolean {
    return weibo.present;
  }

  async isInstalled(): Promise<boolean> {
    return (await weibo.call(sdk => sdk.isInstalled())).installed;
  }

  signIn(): Promise<WeiboSignIn> {
    return weibo.call(sdk => sdk.signIn());
  }

  share(request: WeiboShareRequest): Promise<void> {
    return weibo.call(sdk => sdk.share(request));
  }
}
