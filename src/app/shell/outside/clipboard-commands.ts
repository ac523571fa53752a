import { inject, Injectable } from '@angular/core';

import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { ClipboardService } from '@app/platform/clipboard';

import { CommandParseService } from './command-parse-service';

/** Looks for a copied command when the app starts or comes back. */
@Injectable({ providedIn: 'root' })
export class ClipboardCommands {
  readonly #clipboard = inject(ClipboardService);
  readonly #commands = inject(CommandParseService);
  readonly #start = inject(AppStartConfirm);

  async check(): Promise<void> {
    try {
      // Once: iPhones ask their user each time.
      const text = await this.#clipboard.paste();
      if (!text) return;
      await this.#start.firstPage;
      if (await this.#open(text)) await this.#clipboard.clear();
    } catch (error) {
      console.error('clipboard not read', error);
    }
  }

  /** What was copied for another purpose, or leads nowhere, stays in the clipboard. */
  #open(text: string): Promise<boolean> {
    return this.#commands.parseCommand(text).then(
      () => true,
      () => false,
    );
  }
}
