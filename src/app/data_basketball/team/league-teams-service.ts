/*
 * Gathers the requests about basketball teams, each of them a post to one address where apiName
 * tells which data is wanted. The public methods only name the request and shape its fields; #ask
 * does the sending, and callers unwrap the answer themselves. Most methods take a TeamSeason,
 * whose fields are spread into the request.
 */
import { inject, Injectable } from '@angular/core';

import type { SportsAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import type { Id } from '@app/core/sports/sport';
import type { RankEntry } from '@app/ui/data/league-rank-chart/rank-points';

import type { BkLeagueMatchRow } from '../records';
import type { BkTeamPlayers, BkTeamTrend } from './records';

export interface TeamRankRow {
  teamId: Id;
  teamName?: string;
  teamLogo?: string;
  avgData?: Id;
}

export interface TeamHonour {
  honor?: string;
  leagueLogo?: string;
  seasonNames?: string[];
}

/** Which games of a team in a season count. */
export interface TeamSeason {
  teamId: Id;
  leagueId: Id;
  seasonId: Id;
  /** Without one the whole season. */
  stageName?: string;
}

/** What the pages of a basketball team ask the sports data for. */
@Injectable({ providedIn: 'root' })
export class LeagueTeamsService {
  readonly #http = inject(AppHttp);

  /**
   * Asks for a single page of 100 teams, so a caller never has to page; rows past the hundredth
   * would not be asked for.
   */
  getLeagueTeamOrderList(leagueId: Id, seasonId: Id, dataType: number, stageName?: string) {
    const request = { leagueId, seasonId, dataType, stageName, pageNo: 1, pageSize: 100 };
    return this.#ask<{ rankList?: TeamRankRow[] }>('getBkTeamOrderListByLeagueSeason', request);
  }

  /** `homeAway` 0 all games, 1 at home, 2 away; `num` only the last so many, 0 all. */
  getLeagueTeamDataNews(season: TeamSeason, homeAway: number, num: number) {
    return this.#ask<{ standingData?: Record<string, Id | undefined> | null }>('getBkTeamStanding', { ...season, homeAway, num });
  }

  /**
   * Needs no season, as it covers the team's history, and so does the list of honours.
   */
  getLeagueTeamInfoByHistoryRank(teamId: Id) {
    return this.#ask<{ list?: RankEntry[] }>('getBkTeamLeagueHistoryRank', { teamId });
  }

  getLeagueTeamInfoByHonorList(teamId: Id) {
    return this.#ask<{ data?: TeamHonour[] }>('getBkTeamHonorList', { teamId });
  }

  /** `tab` 1 the roster, 2 what each player did. */
  getLeagueTeamMember(season: TeamSeason, tab: 1 | 2) {
    return this.#ask<BkTeamPlayers>('getBkTeamPlayerList', { ...season, tab });
  }

  getLeagueTeamschedule(season: TeamSeason, pageNo: number, pageSize: number) {
    return this.#ask<{ matchList?: BkLeagueMatchRow[]; totalPage?: number }>('getBkTeamScheduleNew', { ...season, pageNo, pageSize });
  }

  /**
   * The limit on games goes out as number here, while getBkTeamStanding takes it as num.
   */
  getBkTeamMatchTrend(season: TeamSeason, homeAway: number, number: number, pageNo: number, pageSize?: number) {
    return this.#ask<BkTeamTrend>('getBkTeamMatchTrend', { ...season, homeAway, isPart: 0, pageNo, pageSize, number });
  }

  /**
   * T is only the caller's word for what comes back; nothing checks the answer against it. The
   * fields are spread after apiName, so none of them may bear that name.
   */
  #ask<T extends object>(apiName: string, fields: object): Promise<SportsAnswer & T> {
    return this.#http.sportDataPost<SportsAnswer & T>('/sportdata/f', { apiName, ...fields });
  }
}
