import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type ApiAnswer, type SportsAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import type { LiveScoreAnswer } from '@app/core/sports/bt-data-service';
import { FOOTBALL, type Id } from '@app/core/sports/sport';
import type { StandingsGroup } from '@app/data_football';

import type { CupMatchAnswer, CupSource } from './cup-block';
import type { CupExpertEntry } from './cup-expert-row';

/** How likely a team is to win the cup, as the lottery sees it. */
export interface ChampionOddsEntry {
  teamId: number;
  teamName: string;
  teamLogo?: string;
  odds: string;
  /** It has left the tournament. */
  isOut?: boolean;
}

/** Numbers by the `qtMatchId` of the matches. */
type CountAnswer = ApiAnswer & { data?: Record<string, number | undefined> };

const SEASON = '2024';
const TEAM_FIELDS = fieldTypes({ numbers: [], flags: ['isOut'] });

/** What the block and the ranking of the 2024 euro cup show. */
@Injectable({ providedIn: 'root' })
export class EuroCupService implements CupSource {
  readonly #http = inject(AppHttp);
  readonly #data = inject(DataHttp);
  /** The test servers have a league of their own. */
  readonly #isDaily = inject(AppConfig).env === 'daily';

  getEurocupLeagueId(): number {
    return this.#isDaily ? 2150 : 2043;
  }
  getEurocupSeasonId(): number {
    return this.#isDaily ? 19451 : 38114;
  }

  getMatchList(date?: string): Promise<CupMatchAnswer> {
    return this.#data.post({
      apiName: 'getWorldCupMatchListByDate',
      ...(date && { date }),
      pageNo: 1,
      pageSize: 20,
      leagueIdList: [this.getEurocupLeagueId()],
      needSimple: 1,
      game: '0',
      simple: 0,
      seasonName: SEASON,
    });
  }

  queryTimelyMatchInfo(matchIdList: Id[]): Promise<LiveScoreAnswer> {
    return this.#data.post({ apiName: 'getMatchListLiveScore', matchIdList }, { silent: true });
  }

  getMatchGroupData(): Promise<SportsAnswer & { mapList?: StandingsGroup[] }> {
    const [leagueId, leagueSeasonId] = [this.getEurocupLeagueId(), this.getEurocupSeasonId()];
    return this.#data.post({ apiName: 'queryLeagueFootballTeamScoreForCup', leagueId, leagueSeasonId, round: '小组赛' });
  }

  /** The round in progress. */
  getLeagueStatistics(): Promise<SportsAnswer & { oddsStatisticsVo?: { round?: string } }> {
    const [leagueId, seasonId] = [this.getEurocupLeagueId(), this.getEurocupSeasonId()];
    return this.#data.post({ apiName: 'queryLeagueStatistics', seasonFlag: 0, leagueId, seasonId, rateType: 0 });
  }

  /** The most likely champion first. */
  async getTeamData(): Promise<SportsAnswer & { list?: ChampionOddsEntry[] }> {
    const request = { apiName: 'getTeamChampionOddsList', leagueName: '欧洲杯', seasonName: SEASON };
    return withTypes(await this.#data.post<SportsAnswer>(request), TEAM_FIELDS);
  }

  /** How many people talk about a match. */
  getChatroomOnlineCount(matchId: Id): Promise<SportsAnswer & { online?: number }> {
    return this.#data.post({ apiName: 'getChatroomOnlineCountApi', matchId, sportType: FOOTBALL }, { silent: true });
  }

  /** Interpretations; their rows belong to whoever shows them. */
  getJdData<Row>(pageSize = 10): Promise<ApiAnswer & { list?: Row[] }> {
    return whenAccepted(this.#http.get('/api/hd/euro/2024/index/jd', { params: { pageSize } }));
  }

  getExpertData(pageSize = 7): Promise<ApiAnswer & { list?: CupExpertEntry[] }> {
    return whenAccepted(this.#http.get('/api/hd/euro/2024/index/expert', { params: { pageSize } }));
  }

  /** The matches that stand first, by their `qtMatchId`, joined by commas. */
  getMatchTop(): Promise<{ top?: string }> {
    return this.#http.get('/api/hd/euro/2024/index/match/top');
  }

  /** How many experts have a tip on each match. */
  getMatchTjNum(ids: Id[]): Promise<CountAnswer> {
    return this.#http.post('/api/hd/euro/2024/index/tjNum', { ids }, { silent: true });
  }

  /** How many of them were right. */
  getMatchHitTjNum(ids: Id[]): Promise<CountAnswer> {
    return this.#http.post('/api/hd/euro/2024/index/hitTjNum', { ids }, { silent: true });
  }
}
