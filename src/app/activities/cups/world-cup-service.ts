/*
 * Fetches what the world cup block shows. Matches, live scores and group tables are posted through
 * DataHttp, where apiName tells the requests apart, while the experts come by a get through
 * AppHttp. The match list and the group tables both depend on leagueId, so they follow the same
 * choice of league.
 */
import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type ApiAnswer, type SportsAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import type { LiveScoreAnswer } from '@app/core/sports/bt-data-service';
import type { StandingsGroup } from '@app/data_football';

import type { CupMatchAnswer, CupSource } from './cup-block';
import type { CupExpertEntry } from './cup-expert-row';
import type { CupMatch } from './cup-match';

/** What the home tab's block of the 2022 world cup shows. */
@Injectable({ providedIn: 'root' })
export class WorldCupService implements CupSource {
  readonly #http = inject(AppHttp);
  readonly #data = inject(DataHttp);
  readonly #config = inject(AppConfig);

  readonly seasonId = 37527;

  /** The test servers have a league of their own. */
  get leagueId(): number {
    // Worked out anew on each read. One hit is enough: an apiHost with '-daily' gives 1829
    // whatever the page's own address is.
    const { href } = location;
    return this.#config.apiHost.includes('-daily') || href.includes('-daily') || href.includes(':8102') ? 1829 : 1999;
  }

  getMatchList(date?: string): Promise<CupMatchAnswer> {
    // Without a date the spread adds nothing, so the request carries no date key at all. Only the
    // first page is asked for, up to 20 matches.
    return this.#data.post({
      apiName: 'getWorldCupMatchListByDate',
      ...(date && { date }),
      pageNo: 1,
      pageSize: 20,
      leagueIdList: [this.leagueId],
      needSimple: 1,
      game: '0',
      simple: 0,
    });
  }

  queryTimelyMatchInfo(matchIdList: CupMatch['matchId'][]): Promise<LiveScoreAnswer> {
    return this.#data.post({ apiName: 'getMatchListLiveScore', matchIdList }, { silent: true });
  }

  getMatchGroupData(): Promise<SportsAnswer & { mapList?: StandingsGroup[] }> {
    // The request names the season leagueSeasonId, hence the renaming.
    const { leagueId, seasonId: leagueSeasonId } = this;
    return this.#data.post({ apiName: 'queryLeagueFootballTeamScoreForCup', leagueId, leagueSeasonId, round: '分组赛' });
  }

  getExpertData(pageSize = 3): Promise<ApiAnswer & { list?: CupExpertEntry[] }> {
    return whenAccepted(this.#http.get('/api/hd/worldCup/2022/index/expert', { params: { pageSize } }));
  }
}
