import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';

import type { BrokeNewsAnswer, BrokeNewsItem } from './broke-news';

/** Who may read a report hangs on them. */
const REPORT_TYPES = fieldTypes({ numbers: ['qiuFlag', 'matchStatus', 'showInfo', 'userType'], flags: ['isVip', 'hasNext'] });

@Injectable({ providedIn: 'root' })
export class BrokeNewsService {
  readonly #http = inject(AppHttp);

  /** `needSimple` 0 on a page of its own, 3 beside other news. */
  async queryBrokeNewsList(qiuFlag: number, pageNo: number, needSimple: 0 | 3): Promise<BrokeNewsAnswer> {
    const params = { qiuFlag, pageNo, needSimple };
    return withTypes(await whenAccepted(this.#http.get<BrokeNewsAnswer>('/api/brokeNews/list', { params })), REPORT_TYPES);
  }

  /** `qiuFlag` 1 football, 2 basketball. */
  async queryBrokeNewsByFxId(qiuFlag: number, qtMatchId: number | string): Promise<ApiAnswer & { data?: BrokeNewsItem | null }> {
    const params = { qiuFlag, qtMatchId };
    return withTypes(await whenAccepted(this.#http.get<ApiAnswer>('/api/brokeNews/byMatch', { params })), REPORT_TYPES);
  }

  /** The newest report that the user may read. */
  queryOneLatestMatchScoop(): Promise<ApiAnswer & { data?: BrokeNewsItem | null }> {
    return this.#http.get('/api/brokeNews/latest', { silent: true });
  }
}
