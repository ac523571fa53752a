import { Injectable } from '@angular/core';
import { SystemBars, SystemBarType } from '@capacitor/core';
import { ScreenOrientation as Screen } from '@capacitor/screen-orientation';

import { isNative } from './bridge';

/** Turns the screen for videos. A browser stays as it is held: there only the page's own layout changes. */
@Injectable({ providedIn: 'root' })
export class ScreenOrientation {
  landscape(): Promise<void> {
    return this.#turn('landscape');
  }

  portrait(): Promise<void> {
    return this.#turn('portrait');
  }

  async #turn(orientation: 'landscape' | 'portrait'): Promise<void> {
    if (!isNative()) return;
    const clock = { bar: SystemBarType.StatusBar };
    const log = (error: unknown): void => console.warn('screen orientation', error);
    await Promise.all([
      (orientation === 'landscape' ? SystemBars.hide(clock) : SystemBars.show(clock)).catch(log),
      Screen.lock({ orientation }).catch(log),
    ]);
  }
}
