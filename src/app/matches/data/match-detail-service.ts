import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, type SportsAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';

export interface MatchEventBrief {
  eventType: number;
  /** Whether it fell to the home side, as the match's own pages name it. */
  home: unknown;
  teamName: string;
  elapsedTime: Id;
}

/** How a fourteen-match issue was drawn. Amounts and counts are shown as they are sent. */
export interface LotteryDraw {
  /** The results of the matches, separated by blanks. */
  result?: string;
  sfSales?: Id;
  ticket?: Id;
  firstPrizeMoney?: Id;
  firstPrizeNum?: Id;
  secondPrizeMoney?: Id;
  secondPrizeNum?: Id;
  rjPrizeMoney?: Id;
  rjPrizeNum?: Id;
}

/** The part of a WebSocket that a chat room needs. */
interface ChatSocket {
  readonly readyState: number;
  send(text: string): void;
  close(): void;
  reconnect(): void;
}

const FLAG_CACHE = 'match_detail_cache_name';

/**
 * What the match pages and the chat rooms ask for. Lists, live scores and follows are asked for through MatchScoreService.
 * Callers name the fields they read.
 */
@Injectable({ providedIn: 'root' })
export class MatchDetailService {
  readonly #http = inject(AppHttp);
  readonly #dataHttp = inject(DataHttp);
  readonly #storage = inject(StorageService);

  /** The connection of the open chat room. */
  socket: ChatSocket | null = null;

  closeSocket(): void {
    if (!this.socket) return;
    this.socket.close();
    this.socket = null;
  }

  // A match and its events

  queryMatchById<T>(id: Id, raceType: RaceType): Promise<ApiAnswer & { match?: T[] }> {
    return whenAccepted(this.#http.get('/api/jdfxb/queryMatchById', { params: { id, raceType } }));
  }
  queryMatchEvent<T>(matchId: Id): Promise<SportsAnswer & { eventList?: T[] }> {
    return this.#dataHttp.post({ apiName: 'getMatchEvent', matchId, penaltyShow: 1 }, { silent: true });
  }
  queryMatchTextLive(matchId: Id): Promise<SportsAnswer> {
    return this.#dataHttp.post({ apiName: 'getMatchTextLive', matchId, penaltyShow: 1 });
  }
  queryMatchEventGif<T>(matchId: Id): Promise<SportsAnswer & { list?: T[] }> {
    return this.#dataHttp.post({ apiName: 'getLeagueMatchEventHighlight', matchId }, { silent: true });
  }
  /** The events of several matches, of the last seconds when `second` is given. */
  queryMatchEventBatch(
    matchIdList: readonly Id[],
    second?: number,
  ): Promise<SportsAnswer & { eventListMap?: Record<string, MatchEventBrief[] | undefined> }> {
    return this.#dataHttp.post({ apiName: 'getMatchEventByMatchIdList', matchIdList, second }, { silent: true });
  }

  // The chat room of a match

  getChatroomInfo<T>(roomType: Id, roomTypeId: Id, needNearMsgList?: unknown): Promise<SportsAnswer & T> {
    return this.#dataHttp.post({ apiName: 'getChatroomInfoApi', roomType, roomTypeId, needFlabit: 1, needNearMsgList }, { silent: true });
  }
  getChatroomUserContent<T>(userId: Id, ct: string): Promise<SportsAnswer & T> {
    return this.#dataHttp.post({ apiName: 'getChatroomUserContentApi', userId, ct });
  }
  toSupportTeam<T>(matchId: Id, teamId: Id, qiuFlag: RaceType): Promise<ApiAnswer & { data?: T }> {
    return whenAccepted(this.#http.get('/api/match/chat/team/support', { params: { matchId, teamId, qiuFlag } }));
  }
  getSupportTeamData<T>(matchId: Id, qiuFlag: RaceType): Promise<ApiAnswer & { data?: T }> {
    return this.#http.get('/api/match/chat/support/info', { params: { matchId, qiuFlag }, silent: true });
  }
  /** The odds in play. */
  getScoreDataApi<T>(matchId: Id, sport: RaceType, oddsType: Id): Promise<SportsAnswer & T> {
    return this.#dataHttp.post({ apiName: sport === FOOTBALL ? 'getRollOdds' : 'getBkRollOdds', matchId, oddsType }, { silent: true });
  }

  // What is written about a match

  queryTjByMatchIdAndStatus(matchId: Id, matchType: RaceType = 1, pageSize?: number): Promise<ApiAnswer> {
    return whenAccepted(this.#http.get('/api/matchcenter/queryJdByMatchId', { params: { matchId, pageSize, matchType } }));
  }
  queryCountInterpretationByFxId(matchId: Id, matchType: RaceType): Promise<ApiAnswer> {
    return whenAccepted(this.#http.get('/api/matchcenter/queryCountInterpretationByFxId', { params: { matchId, matchType } }));
  }
  getArticleListForMatchDetail<T>(raceType: RaceType, fxId: Id, pageNo = 1): Promise<ApiAnswer & { list?: T[] }> {
    return whenAccepted(this.#http.get('/api/store/match/tj/list', { params: { pageNo, fxId, raceType } }));
  }
  getMatchInfomationList<T>(matchId: Id, matchStatus?: Id, qiuFlag: RaceType = 1): Promise<ApiAnswer & T> {
    return whenAccepted(this.#http.get('/api/matchcenter/queryIntelligence', { params: { matchId, qiuFlag, matchStatus } }));
  }
  record(matchId: Id, matchType: RaceType): Promise<ApiAnswer> {
    return whenAccepted(this.#http.get('/api/matchcenter/record', { params: { matchId, matchType } }));
  }

  // The draw of an issue, without the century: 26112

  queryLotteryData(issueNo: string): Promise<SportsAnswer & { open?: Id; data?: LotteryDraw }> {
    return this.#dataHttp.post({ apiName: 'getLotteryDraw', issueNo, gameId: 401 }, { silent: true });
  }

  // What the user has folded away, by match

  saveHideFlagCache(key: Id, flag: unknown): void {
    this.#storage.setObject(FLAG_CACHE, { ...this.#flags(), [key]: flag });
  }
  getHideFlagCache(key: Id): unknown {
    return this.#flags()[key];
  }
  #flags(): Record<string, unknown> {
    return this.#storage.getObject<Record<string, unknown>>(FLAG_CACHE) ?? {};
  }
}
