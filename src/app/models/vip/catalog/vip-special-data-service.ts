/*
 * Turns each server request about these models into a typed promise, and keeps no data between
 * calls. The requests made with AppHttp pass their answer through `whenAccepted` and then
 * `asModel`, while `countMatches` posts through DataHttp instead. Paging belongs to the callers:
 * they pass the page number and read from the answer whether more follows. The detail components
 * wrap these promises in `membersOnly`, which turns a `NEED_VIP` failure into an empty answer.
 */
import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, type SportsAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { path } from '@app/core/http/paths';
import type { Id } from '@app/core/sports/sport';

import { asModel } from '../../catalog/as-model';
import type {
  CompanyOddsAnswer,
  DispersionAnswer,
  InjuryAnswer,
  KellyRowsAnswer,
  KellySummaryAnswer,
  ListDay,
  SameOddsAnswer,
  StreakDetail,
  VipExchangeAnswer,
  VipListAnswer,
  VipSpecialMatch,
} from './vip-records';

/**
 * 1 reads the trades by time, 2 by amount.
 */
export type TradeOrder = 1 | 2;

export interface VipListQuery {
  /** "yyyy-MM-dd" */
  date: string;
  /** 1 all, 2 hot, 3 single matches, 4 the issue of fourteen. */
  matchType: number;
  /** 1 by time, 2 the clearest first. */
  order: number;
  dataType?: number;
}

/**
 * Prefix of the requests without a page number. The paged ones write it out inside the `path`
 * template, where the page number is the only inserted value.
 */
const DATA = '/api/vip/specialData';
/** What the server says to who is no member. */
export const NEED_VIP = 'need_vip';

/** The requests about the models that the membership opens. */
@Injectable({ providedIn: 'root' })
export class VipSpecialDataService {
  readonly #http = inject(AppHttp);
  readonly #data = inject(DataHttp);

  getDateList(): Promise<ApiAnswer & { dateList?: ListDay[]; currentDate?: string }> {
    return asModel(whenAccepted(this.#http.get('/api/queryDateList')));
  }

  getSpecialDataList(query: VipListQuery, pageNo: number): Promise<VipListAnswer> {
    // The page number goes into the path, and the fields of the query become the request
    // parameters.
    return asModel(whenAccepted(this.#http.get(path`/api/vip/specialData/queryMatchList/${pageNo}`, { params: { ...query } })));
  }

  /** How many matches a model has on a day. */
  countMatches(date: string, dataType: number | undefined): Promise<SportsAnswer & { count?: number }> {
    // The operation is named by `apiName` in the body, not by a path. Neither `whenAccepted` nor
    // `asModel` is applied here.
    return this.#data.post({ apiName: 'getModelResultDataMatchApi', date, dataType });
  }

  getSpecialData(matchId: Id, dataType: Id): Promise<ApiAnswer & { data?: VipSpecialMatch }> {
    return asModel(whenAccepted(this.#http.get(`${DATA}/data`, { params: { matchId, dataType } })));
  }

  /** The exchange's figures for a match, asked for by the provider's id. Open to everybody. */
  queryBFMatch(matchId: Id): Promise<VipExchangeAnswer> {
    return asModel(whenAccepted(this.#http.get('/api/matchcenter/queryBFMatch', { params: { matchId } })));
  }

  /**
   * Brings the match together with a page of its trades. VipExchange calls it with page 1 for the
   * first load, and turns to `queryBFMatchTradeRecords` once it holds a match.
   */
  queryBFMatchForNew(matchId: Id, orderBy: TradeOrder, pageNo: number): Promise<VipExchangeAnswer> {
    return asModel(whenAccepted(this.#http.get('/api/matchcenter/queryBFMatchForNew', { params: { matchId, orderBy, pageNo } })));
  }

  queryBFMatchTradeRecords(matchId: Id, orderBy: TradeOrder, pageNo: number): Promise<VipExchangeAnswer> {
    return asModel(whenAccepted(this.#http.get('/api/matchcenter/queryBFMatchTradeRecords', { params: { matchId, orderBy, pageNo } })));
  }

  queryDiscreteDetail(matchId: Id): Promise<DispersionAnswer> {
    return asModel(whenAccepted(this.#http.get(`${DATA}/queryDiscreteDetail`, { params: { matchId } })));
  }

  queryKellyDetail(matchId: Id): Promise<KellySummaryAnswer> {
    return asModel(whenAccepted(this.#http.get(`${DATA}/queryKellyDetail`, { params: { matchId } })));
  }

  queryKellyDetailEuropeOdds(matchId: Id, pageNo: number): Promise<KellyRowsAnswer> {
    return asModel(whenAccepted(this.#http.get(path`/api/vip/specialData/kellyDetailEuropeOdds/${pageNo}`, { params: { matchId } })));
  }

  /**
   * `num` limits the past matches and is 100 when omitted or undefined. VipSameOdds passes 9999
   * for its choice of all matches.
   */
  querySameOddsDetail(matchId: Id, providerId: number, oddsType: number, leagueType: number, num = 100): Promise<SameOddsAnswer> {
    return asModel(whenAccepted(this.#http.post(`${DATA}/querySameOddsDetail`, { matchId, providerId, oddsType, leagueType, num })));
  }

  /** `mainstream` leaves out the small companies. */
  queryOneMatchEuropeOdds(matchId: Id, mainstream: boolean, pageNo: number): Promise<CompanyOddsAnswer> {
    // `primary` is either 1 or undefined, never 0.
    const params = { matchId, primary: mainstream ? 1 : undefined };
    return asModel(whenAccepted(this.#http.get(path`/api/vip/specialData/queryOneMatchEuropeOdds/${pageNo}`, { params })));
  }

  /**
   * `type` is the kind of streak, 7, 8 or 9. One answer covers both teams.
   */
  queryRecordDetail(matchId: Id, type: Id): Promise<ApiAnswer & { data?: StreakDetail }> {
    return asModel(whenAccepted(this.#http.get(`${DATA}/queryRecordDetail`, { params: { matchId, type } })));
  }

  queryInjurySocialDetail(matchId: Id): Promise<InjuryAnswer> {
    return asModel(whenAccepted(this.#http.get(`${DATA}/queryInjurySocialDetail`, { params: { matchId } })));
  }
}
