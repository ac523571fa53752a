/*
 * Fetches settings from the server and hands them on: the promotion to `RootService`, the start
 * ad's switch to storage under a key shared with the start ad's service.
 */
import { inject, Injectable } from '@angular/core';

import type { Promotion } from '@app/core/config/promotion';
import { AppHttp } from '@app/core/http/app-http';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';

import { START_AD_KEY } from './start-ad-service';

/** Server settings that rarely change. */
@Injectable({ providedIn: 'root' })
export class ConstConfigService {
  readonly #http = inject(AppHttp);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);

  async initConstConfig(): Promise<void> {
    try {
      const answer = await this.#http.get<{ promotion?: Partial<Promotion>; closeStartAd?: string | number }>('/api/app/const/config');
      if (answer.promotion) this.#root.promotion = answer.promotion;
      // Any other answer, even a missing one, removes the mark.
      if (String(answer.closeStartAd) === '1') this.#storage.set(START_AD_KEY, 1);
      else this.#storage.remove(START_AD_KEY);
    } catch (error) {
      // The promise still resolves, and the earlier settings stay.
      console.error(error);
    }
  }
}
