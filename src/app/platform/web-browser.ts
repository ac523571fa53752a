import { Injectable } from '@angular/core';
import { Browser } from '@capacitor/browser';

import { isNative } from './bridge';

/** The phone's browsers: one inside the app, and the system's own. */
@Injectable({ providedIn: 'root' })
export class WebBrowser {
  open(url: string, system: boolean): void {
    if (!isNative()) location.assign(url);
    // The in-app browser shows web pages only: links that start another app are the system's.
    else if (system || !/^https?:/i.test(url)) window.open(url, '_system');
    else Browser.open({ url }).catch((error: unknown) => console.error(url, error));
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
