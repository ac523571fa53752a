import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';

import type { WindMarkAnswer } from './wind-mark';

@Injectable({ providedIn: 'root' })
export class WindMarkService {
  readonly #http = inject(AppHttp);

  /** `type` 1 football, 2 basketball. */
  queryWindMarkByFixId(fixId: number | string, type: number): Promise<WindMarkAnswer> {
    return this.#http.get('/api/queryWinMarkByFixId', { params: { fixId, type } });
  }
}
