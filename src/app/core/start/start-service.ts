import { inject, Injectable } from '@angular/core';

import { AppConfig } from '../config/app-config';
import { AppHttp } from '../http/app-http';
import { fieldTypes, withTypes } from '../http/typed-fields';
import { StorageService } from '../storage/storage-service';

export interface StartConfig {
  /** The version's digits, the number of a switch and "1" for on, as in "81311". */
  startTypes?: string[];
  scoreFreq?: number;
  startRecord?: { picUrl: string }[];
}

/** What the start request tells of the device; what is unknown is left out. */
export interface DeviceIds {
  idfa?: string;
  taskId?: string;
  trackId?: string;
  oaid?: string;
  imei?: string;
  model?: string;
  manufacturer?: string;
}

const START_TYPES = fieldTypes({ numbers: ['scoreFreq'] });
const UPLOADED_KEY = 'idfa_uploaded';

/** The requests of the app's start. */
@Injectable({ providedIn: 'root' })
export class StartService {
  readonly #http = inject(AppHttp);
  readonly #config = inject(AppConfig);
  readonly #storage = inject(StorageService);

  async queryStart(ids: DeviceIds): Promise<StartConfig> {
    const reinstall = !this.#storage.get('install');
    this.#storage.setObject('install', true);
    return withTypes(await this.#http.get<StartConfig>('/api/start', { params: { reinstall, ...ids }, timeout: 1500 }), START_TYPES);
  }

  /** The word for the Asian handicap. */
  async queryAsiaDesc(): Promise<string | undefined> {
    return (await this.#http.get<{ desc?: string } | undefined>('/api/start/query/asia'))?.desc;
  }

  /** Tells the server the device id once in the app's life, unless a start request has done so. */
  async uploadIdfaOnceInLife(): Promise<void> {
    if (!this.#config.uuid || this.#storage.get(UPLOADED_KEY)) return;
    try {
      const answer = await this.#http.get<{ success?: boolean }>('/api/start/uploadAppInfo');
      if (answer.success === true) this.hadUploadedIdfa();
    } catch (error) {
      console.error(error);
    }
  }

  hadUploadedIdfa(): void {
    this.#storage.set(UPLOADED_KEY, true);
  }
}
