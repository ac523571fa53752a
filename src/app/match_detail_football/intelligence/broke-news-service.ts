import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';

import type { BrokeNewsAnswer, BrokeNewsItem } from './broke-news';

@Injectable({ providedIn: 'root' })
export class BrokeNewsService {
  readonly #http = inject(AppHttp);

  /** `needSimple` 0 on a page of its own, 3 beside other news. */
  queryBrokeNewsList(qiuFlag: number, pageNo: number, needSimple: 0 | 3): Promise<BrokeNewsAnswer> {
    return whenAccepted(this.#http.get('/api/brokeNews/list', { params: { qiuFlag, pageNo, needSimple } }));
  }

  /** `qiuFlag` 1 football, 2 basketball. */
  queryBrokeNewsByFxId(qiuFlag: number, qtMatchId: number | string): Promise<ApiAnswer & { data?: BrokeNewsItem | null }> {
    return whenAccepted(this.#http.get('/api/brokeNews/byMatch', { params: { qiuFlag, qtMatchId } }));
  }

  /** The newest report that the user may read. */
  queryOneLatestMatchScoop(): Promise<ApiAnswer & { data?: BrokeNewsItem | null }> {
    return this.#http.get('/api/brokeNews/latest', { silent: true });
  }
}
