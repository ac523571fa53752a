import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import type { JieduListItem } from '@app/interpretations';
import type { PlanInfo } from '@app/tips';
import { whenAccepted } from '@app/core/http/answers';

/** What experts give away. */
@Injectable({ providedIn: 'root' })
export class PlanSpecialService {
  readonly #http = inject(AppHttp);

  /** `raceType` 0 football, 2 basketball. */
  queryReadings(pageSize: number, raceType: 0 | 2): Promise<ApiAnswer & { data?: JieduListItem[] }> {
    return whenAccepted(this.#http.get('/api/free/readings', { params: { pageSize, raceType } }));
  }

  /** `raceType` 1 football, 2 basketball. */
  planList(pageSize: number, raceType: number): Promise<PlanInfo[]> {
    return whenAccepted(this.#http.get('/api/free/plans', { params: { pageSize, raceType } }));
  }
}
