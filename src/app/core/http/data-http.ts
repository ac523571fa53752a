import { inject, Injectable } from '@angular/core';

import type { SportsAnswer } from './answers';
import { AppHttp, type RequestOptions, type SportsRequest } from './app-http';

/** Sports data for most pages. Sent by POST: lists of hundreds of match ids do not belong in an address. */
@Injectable({ providedIn: 'root' })
export class DataHttp {
  readonly #http = inject(AppHttp);

  post<T extends SportsAnswer>(body: SportsRequest, options?: RequestOptions): Promise<T> {
    return this.#http.sportDataPostOld<T>('/sportdata/f', body, options);
  }
}
