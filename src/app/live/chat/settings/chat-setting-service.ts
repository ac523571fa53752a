import { inject, Injectable, signal } from '@angular/core';

import { StorageService } from '@app/core/storage/storage-service';

export interface ChatSetting {
  /** The user has confirmed the popup once. */
  changed: boolean;
  /** The odds in play above the messages. */
  showData: boolean;
  /** Football: 1 win, draw, lose; 2 handicap; 3 goals. */
  dataType: number;
  /** Basketball: 1 point spread, 2 total points. */
  lqDataType: number;
  /** Of the talk only the written match report. */
  onlyShowText: boolean;
  showGiftTip: boolean;
}

const KEY = 'match_chat_setting';

const defaults = (): ChatSetting => ({
  changed: false,
  showData: true,
  dataType: 1,
  lqDataType: 1,
  onlyShowText: false,
  showGiftTip: true,
});

/** How the user wants the chat rooms. Changes show at once, and last when they are saved. */
@Injectable({ providedIn: 'root' })
export class ChatSettingService {
  readonly #storage = inject(StorageService);
  readonly #setting = signal(defaults());

  constructor() {
    this.reset();
  }

  get setting(): ChatSetting {
    return this.#setting();
  }

  change(fields: Partial<ChatSetting>): void {
    this.#setting.update(setting => ({ ...setting, ...fields }));
  }

  initFbSetting(): ChatSetting {
    this.#setting.set(defaults());
    return this.setting;
  }

  /** Back to what was saved. */
  reset(): void {
    this.initFbSetting();
    this.change(this.#storage.getObject<Partial<ChatSetting>>(KEY) ?? {});
  }

  saveDefaultSetting(): void {
    this.#storage.setObject(KEY, this.setting);
  }
}
