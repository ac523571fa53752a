import { inject, Injectable } from '@angular/core';

import type { LiveScoreAnswer } from '@app/core/sports/bt-data-service';
import type { ApiAnswer, SportsAnswer } from '@app/core/http/answers';
import { AppHttp, type SportsRequest } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';

import type { FollowedIdsAnswer, MatchesByDayAnswer, MatchFilterAnswer, MatchListAnswer, MatchListFilter, MatchRow } from './match-records';

/** What both teams have done: nothing is shown of what they haven't. */
const STANDING_TYPES = fieldTypes({
  numbers: ['shoot', 'shootOn', 'attack', 'dangerousAttack', 'cornerKick', 'rcard', 'ycard'],
});

const LOTTERY_GAMES = [401, 405, 406, 407];

/** In lottery games some pairs stand the other way round. */
const jcTurnFlag = (game: Id | undefined): 0 | 1 => (LOTTERY_GAMES.includes(Number(game)) ? 1 : 0);

/** The requests of the score lists, shared with the match pages. */
@Injectable({ providedIn: 'root' })
export class MatchScoreService {
  readonly #http = inject(AppHttp);
  readonly #dataHttp = inject(DataHttp);

  /** A match page sets it after a follow there: the score lists load again when they are next shown. */
  needUpdateList = false;

  /** The path for users refuses guests, the common one doesn't. */
  queryUserFollowMatchIds(page: number, matchType: RaceType, pageSize = 300, userPath = false): Promise<FollowedIdsAnswer> {
    const path = userPath ? '/api/user/queryUserFollowMatchIds' : '/api/queryUserFollowMatchIds';
    return this.#http.get(path, { params: { pn: page, ps: pageSize, matchType }, silent: !userPath });
  }

  /** The matches of the followed ids come first. */
  getMatchListByDate<Row = MatchRow>(
    raceType: RaceType,
    filter: MatchListFilter,
    followedIds: readonly Id[] = [],
    page = 1,
    pageSize = 20,
  ): Promise<MatchListAnswer<Row>> {
    const apiName = raceType === BASKETBALL ? 'getBkMatchListByDateNew' : 'getMatchListByDateNew';
    return this.#http.sportDataPostOld('/sportdata/f', listRequest(apiName, filter, followedIds, page, pageSize));
  }

  /** The leagues and lines that the list of this filter could be narrowed to. */
  getMatchListFilterByDate(
    raceType: RaceType,
    filter: MatchListFilter,
    followedIds: readonly Id[] = [],
    page = 1,
    pageSize = 20,
  ): Promise<MatchFilterAnswer> {
    const apiName = raceType === BASKETBALL ? 'getBkMatchLeagueListByDate' : 'getMatchLeagueListByDate';
    return this.#dataHttp.post(listRequest(apiName, filter, followedIds, page, pageSize));
  }

  queryTimelyMatchInfo(raceType: RaceType, matchIdList: readonly Id[], game?: Id): Promise<LiveScoreAnswer> {
    const apiName = raceType === BASKETBALL ? 'getBkMatchListLiveScore' : 'getMatchListLiveScore';
    return this.#dataHttp.post({ apiName, matchIdList, jcTurnFlag: jcTurnFlag(game), game }, { silent: true });
  }

  getMatchListById<Row = MatchRow>(qtMatchIdList: readonly Id[], raceType: RaceType): Promise<MatchesByDayAnswer<Row>> {
    return this.#dataHttp.post(
      raceType === BASKETBALL
        ? { apiName: 'getBkMatchListById', qtMatchIdList, groupByDate: true }
        : { apiName: 'getMatchListById', qtMatchIdList },
    );
  }

  /** `type`: 1 follow, 2 unfollow. */
  followMatch(qtMatchId: Id, type: 1 | 2, matchType: RaceType): Promise<ApiAnswer> {
    return this.#http.get('/api/user/followMatch', { params: { matchId: qtMatchId, type, matchType } });
  }

  /** `homeAway`: the supported side, 0 none, 1 home, 2 away; `delStatus` 1 deletes the note. */
  userFollowMatchNote(followId: Id, homeAway: number, features: string, delStatus: 0 | 1 = 0): Promise<ApiAnswer> {
    return this.#http.get('/api/user/userFollowMatchNote', { params: { followId, homeAway, features, delStatus } });
  }

  /** Football answers in `leagueMatchVO`, basketball in `matchDetail`. */
  queryMatchInfoById<T>(raceType: RaceType, matchId?: Id, qtMatchId?: Id): Promise<SportsAnswer & T> {
    return this.#dataHttp.post(
      raceType === BASKETBALL
        ? { apiName: 'getBkMatchDetail', matchId, qtMatchId }
        : { apiName: 'getMatchInfoById', leagueMatchId: matchId, qtMatchId },
    );
  }

  /** Football answers in `teamStandingMap`, basketball in `homeTeamStVo` and `awayTeamStVo`. */
  async queryMatchStanging<T>(matchId: Id, raceType: RaceType = 1): Promise<SportsAnswer & T> {
    const apiName = raceType === BASKETBALL ? 'getBkMatchStanding' : 'getMatchStanding';
    return withTypes(await this.#dataHttp.post<SportsAnswer & T>({ apiName, matchId }, { silent: true }), STANDING_TYPES);
  }

  queryMatchLiveRooms<T>(matchId: Id, raceType: RaceType): Promise<ApiAnswer & T> {
    return this.#http.get('/api/match/live/living/rooms', { params: { id: matchId, type: raceType }, silent: true });
  }

  getChatroomOnlineCountApi(matchId: Id, sportType: RaceType): Promise<SportsAnswer & { online?: number }> {
    return this.#dataHttp.post({ apiName: 'getChatroomOnlineCountApi', matchId, sportType }, { silent: true });
  }

  /** What an anchor recommends. */
  queryRecoJiedu<T>(memberId: Id): Promise<ApiAnswer & T> {
    return this.#http.get('/api/match/live/reco/jiedu', { params: { memberId }, silent: true });
  }

  /** Tips and interpretations of a match. */
  queryPlanByMatchIdNew<T>(matchType: RaceType, matchId: Id, sortType: Id, pageNo = 1): Promise<ApiAnswer & T> {
    return this.#http.get('/api/matchcenter/queryPlanAndJdByMatchId', { params: { pageNo, matchId, matchType, sortType } });
  }
}

/** Empty texts and lists are not sent. */
function listRequest(
  apiName: string,
  filter: MatchListFilter,
  qtMatchIdList: readonly Id[],
  pageNo: number,
  pageSize: number,
): SportsRequest {
  const { game, date, leagueIdList, asiaList, bigsmallList, simple, statusType } = filter;
  return {
    matchStatus: statusType,
    simple,
    qtMatchIdList,
    oddsCompany: Number(game) === 407 ? 6 : undefined,
    orderType: Number(statusType) === 2 ? 2 : undefined,
    apiName,
    date,
    game,
    pageNo,
    pageSize,
    leagueIdList,
    asiaList,
    bigsmallList,
    jcTurnFlag: jcTurnFlag(game),
  };
}
