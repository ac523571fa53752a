/*
 * Loads the chat configuration and holds it in two signals, one for quick replies and one for
 * gifts. Each successful load also writes a copy to storage, which a failed one falls back on.
 * Until load has finished, giftMap works with an empty gift configuration.
 */
import { inject, Injectable, signal } from '@angular/core';

import type { RaceType } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';

import { type GiftConfig, type GiftTable, initGiftMap } from '../gifts/gift-tables';

export interface ChatConfig {
  quick?: string[];
  giftConfig?: GiftConfig;
}

const KEY = 'chatroom_config';

/** Quick replies and gifts as the server offers them, or as it did last time. */
@Injectable()
export class ChatConfigService {
  readonly #userCenter = inject(UserCenterService);
  readonly #storage = inject(StorageService);
  readonly quickReplyConfig = signal<readonly string[]>([]);
  readonly giftConfig = signal<GiftConfig | undefined>(undefined);

  async load(): Promise<void> {
    let config: ChatConfig | null;
    try {
      config = (await this.#userCenter.queryChatroomConfig()) as ChatConfig;
      this.#storage.setObject(KEY, config);
    } catch (error) {
      console.warn('chat configuration', error);
      config = this.#storage.getObject<ChatConfig>(KEY);
    }
    // The config is null when the request failed and storage had nothing to give; the list then
    // becomes empty and the gifts undefined.
    this.quickReplyConfig.set(config?.quick ?? []);
    this.giftConfig.set(config?.giftConfig);
  }

  giftMap(sport: RaceType): GiftTable {
    return initGiftMap(sport, this.giftConfig() ?? {});
  }
}
