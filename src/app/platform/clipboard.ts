import { Injectable } from '@angular/core';
import { Clipboard } from '@capacitor/clipboard';

@Injectable({ providedIn: 'root' })
export class ClipboardService {
  copy(text: string): Promise<void> {
    return Clipboard.write({ string: text });
  }

  /** The copied text; empty when something other than a text was copied. */
  async paste(): Promise<string> {
    const { value, type } = await Clipboard.read();
    return type.startsWith('text/') ? value : '';
  }

  clear(): Promise<void> {
    return Clipboard.write({ string: '' });
  }
}
