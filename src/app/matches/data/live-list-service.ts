import { inject, Injectable } from '@angular/core';

import type { SportsAnswer } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';

import type { MatchRow } from './match-records';

/** The matches of the live list on the home page. Their scores are asked for through BtDataService. */
@Injectable({ providedIn: 'root' })
export class LiveListService {
  readonly #dataHttp = inject(DataHttp);

  /** The match the user looked at last: it is chosen again as long as it is on. */
  todayMatchSelected?: MatchRow;

  /** Matches that are on, and those to come. */
  queryFtBallLiveList(): Promise<SportsAnswer & { liveMatchList?: MatchRow[]; liveScheduleMatchList?: MatchRow[] }> {
    return this.#dataHttp.post({ apiName: 'getMatchListLiveApi' }, { silent: true });
  }
  queryBkBallLiveList(): Promise<SportsAnswer & { bkLiveMatchList?: MatchRow[]; bkLiveScheduleMatchList?: MatchRow[] }> {
    return this.#dataHttp.post({ apiName: 'getBkMatchListLiveApi' }, { silent: true });
  }
}
