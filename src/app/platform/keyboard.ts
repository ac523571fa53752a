import { Injectable } from '@angular/core';
import { Keyboard } from '@capacitor/keyboard';

import { isNative } from './bridge';

@Injectable({ providedIn: 'root' })
export class KeyboardService {
  #visible = false;

  constructor() {
    if (!isNative()) return;
    void Keyboard.addListener('keyboardDidShow', () => (this.#visible = true));
    void Keyboard.addListener('keyboardDidHide', () => (this.#visible = false));
  }

  /** Never in a browser, whose keyboard does not report itself. */
  get visible(): boolean {
    return this.#visible;
  }

  async hide(): Promise<void> {
    // The event comes with the closing animation only, which may be missed.
    this.#visible = false;
    if (isNative()) await Keyboard.hide();
  }
}
