import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';

import { isNative } from './bridge';

/** The app as the phone sees it. In a browser pause and resume follow the page's visibility. */
@Injectable({ providedIn: 'root' })
export class AppLifecycle {
  onPause(listener: () => void): void {
    void App.addListener('pause', listener);
  }

  /** Answers the function that ends it. */
  onResume(listener: () => void): () => void {
    const handle = App.addListener('resume', listener);
    return () => void handle.then(known => known.remove());
  }

  /** The hardware back button. In a browser the document's event "backbutton" stands in. */
  onBack(listener: () => void): void {
    if (isNative()) void App.addListener('backButton', listener);
    else document.addEventListener('backbutton', listener);
  }

  /** Every address of the app's own scheme it is opened with, the one that launched it included. */
  onUrl(listener: (url: string) => void): void {
    // The phone keeps the launching address until someone listens.
    void App.addListener('appUrlOpen', ({ url }) => listener(url));
  }

  /** Leaves the app, which goes on in the background; a browser page stays. */
  async hide(): Promise<void> {
    if (isNative()) await App.minimizeApp();
  }

  /** Ends the app; a browser page stays. */
  async exit(): Promise<void> {
    if (isNative()) await App.exitApp();
  }
}
