import { Injectable } from '@angular/core';

import { PLUGIN_NOT_FOUND } from './bridge';
import { ShellPlugin } from './shell-plugin';

interface StatusBar {
  hide(): Promise<void>;
  show(): Promise<void>;
}
interface Orientation {
  lock(options: { orientation: 'landscape' | 'portrait' }): Promise<void>;
}

/** Turns the screen for videos. A browser stays as it is held: there only the page's own layout changes. */
@Injectable({ providedIn: 'root' })
export class ScreenOrientation {
  readonly #statusBar = new ShellPlugin<StatusBar>('StatusBar');
  readonly #orientation = new ShellPlugin<Orientation>('ScreenOrientation');

  async landscape(): Promise<void> {
    await this.#turn(bar => bar.hide(), 'landscape');
  }

  async portrait(): Promise<void> {
    await this.#turn(bar => bar.show(), 'portrait');
  }

  async #turn(show: (bar: StatusBar) => Promise<void>, orientation: 'landscape' | 'portrait'): Promise<void> {
    const ignore = (error: unknown): void => {
      if (error !== PLUGIN_NOT_FOUND) console.warn('screen orientation', error);
    };
    await Promise.all([
      this.#statusBar.call(show).catch(ignore),
      this.#orientation.call(plugin => plugin.lock({ orientation })).catch(ignore),
    ]);
  }
}
