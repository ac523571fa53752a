import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Browser } from '@capacitor/browser';

import { isNative, nativePlatform } from './bridge';

/** The phone's browsers: one inside the app, and the system's own. */
@Injectable({ providedIn: 'root' })
export class WebBrowser {
  /** False when no app on the phone answers the link. */
  async open(url: string, system: boolean): Promise<boolean> {
    const isPage = /^https?:/i.test(url);
    if (!isNative()) location.assign(url);
    // The in-app browser shows web pages only: links that start another app are the system's.
    else if (!system && isPage) await Browser.open({ url }).catch((error: unknown) => console.error(url, error));
    else {
      const left = isPage ? Promise.resolve(true) : appIsLeft();
      window.open(url, '_system');
      return left;
    }
    return true;
  }

  /** On iPhones a page in the app's own browser stays on top until someone closes it. */
  close(): void {
    // Rejects when none is open.
    if (isNative()) Browser.close().catch(() => undefined);
  }

  /** In a browser: beside this page, which keeps what was typed. False on a phone. */
  openTab(url: string): boolean {
    if (isNative()) return false;
    window.open(url, '_blank', 'noopener');
    return true;
  }

  /** The user closed the in-app browser: on iPhones the app doesn't pause for it. Answers the function that ends it. */
  onClosed(listener: () => void): () => void {
    if (!isNative()) return () => undefined;
    const handle = Browser.addListener('browserFinished', listener);
    return () => void handle.then(known => known.remove());
  }
}

/** Android doesn't tell that a link starts nothing, but the app is then still in front a second later. */
function appIsLeft(): Promise<boolean> {
  if (nativePlatform() !== 'android') return Promise.resolve(true);
  return new Promise(resolve => {
    const paused = App.addListener('pause', () => resolve(true));
    setTimeout(() => {
      resolve(false);
      void paused.then(handle => handle.remove());
    }, 1000);
  });
}
