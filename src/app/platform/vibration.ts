import { Injectable } from '@angular/core';
import { Haptics } from '@capacitor/haptics';

@Injectable({ providedIn: 'root' })
export class Vibration {
  /** Does nothing where the device cannot vibrate. */
  async vibrate(milliseconds: number): Promise<void> {
    await Haptics.vibrate({ duration: milliseconds }).catch((error: unknown) => console.warn('vibration', error));
  }
}
