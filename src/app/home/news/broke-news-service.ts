/*
 * Asks the server for single insider reports, one by its match and one as the latest. Both methods
 * hand on the promise of `AppHttp` as it is, so callers deal with failures and with an answer
 * without `data`.
 */
import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';

import type { BrokeNewsItem } from './broke-news';

@Injectable({ providedIn: 'root' })
export class BrokeNewsService {
  readonly #http = inject(AppHttp);

  /** `qiuFlag` 1 football, 2 basketball. */
  queryBrokeNewsByFxId(qiuFlag: number, qtMatchId: number | string): Promise<ApiAnswer & { data?: BrokeNewsItem | null }> {
    return this.#http.get('/api/brokeNews/byMatch', { params: { qiuFlag, qtMatchId } });
  }

  /** The newest report that the user may read. */
  queryOneLatestMatchScoop(): Promise<ApiAnswer & { data?: BrokeNewsItem | null }> {
    return this.#http.get('/api/brokeNews/latest', { silent: true });
  }
}
