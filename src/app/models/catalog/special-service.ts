/*
 * Sends the requests about data models and gives callers promises of typed answers. Most calls are
 * nested, so that the request passes through whenAccepted first and asModel after it; two of them
 * end in withTypes, which handles their unlock flag. The service keeps two pieces of state: a
 * signal with the number of days, which initUnlockInfo can change, and a map of price promises by
 * type. Methods that leave out whenAccepted hand the answer on without that check, so a caller has
 * to look at the result itself.
 */
import { inject, Injectable, signal } from '@angular/core';

import { type ApiAnswer, type SportsAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp, type RequestOptions } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { path } from '@app/core/http/paths';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import type { Id } from '@app/core/sports/sport';
import type { OrderAnswer } from '@app/wallet';

import type { GoalAverages, WinRateCounts } from '../detail/team-figures';
import { asModel } from './as-model';
import type { CompanyOdds, ExchangeAnswer, HandicapChange, KellyRow, PredictionMoment } from './detail-records';
import type {
  BestModel,
  DayAnswer,
  HotPrediction,
  MemberModelData,
  ModelPrediction,
  ModelPrice,
  ModelRecordSummary,
  ModelVipInfo,
  Verdicts,
} from './model-records';

/**
 * Shared by the two methods whose answers tell what is unlocked, so that both treat the field
 * alike.
 */
const UNLOCK = fieldTypes({ numbers: [], flags: ['unlock'] });

/** The requests about data models. A `type` is a key of `MODEL_TYPES`. */
@Injectable({ providedIn: 'root' })
export class SpecialService {
  readonly #http = inject(AppHttp);
  readonly #data = inject(DataHttp);
  /**
   * Holds promises and not prices, so callers that ask while a request is still running share it.
   * The keys are made with String, so 3 and "3" lead to the same entry.
   */
  readonly #prices = new Map<string, Promise<ModelPrice>>();
  /**
   * Stays at 90 until initUnlockInfo brings another number, and also after a request that fails.
   */
  readonly #daysBack = signal(90);

  /** How far back the lists by day go. */
  readonly daysBack = this.#daysBack.asReadonly();

  /** Never fails: what is known stays. */
  async initUnlockInfo(): Promise<void> {
    // A failed request turns into undefined here, and the check below then leaves the signal
    // alone.
    const answer = await this.#http
      .get<ApiAnswer & { tssj?: { pageLong?: number } }>('/api/vip/unlock/textInfo', { silent: true })
      .catch(() => undefined);
    // A page length that is missing or 0 counts as no news, so the lists never shrink to zero days
    // because of it.
    if (answer?.isSuccess && answer.tssj?.pageLong) this.#daysBack.set(answer.tssj.pageLong);
  }

  getAllMatchPredictionList(): Promise<ApiAnswer & { matchs?: HotPrediction[] }> {
    return asModel(whenAccepted(this.#http.get('/api/model/data/getAllMatchPredictionList')));
  }

  /** The predictions of a day, "yyyy-MM-dd". */
  getSpecialDataList(type: Id, date: string): Promise<DayAnswer> {
    // Goes to asModel without whenAccepted, so a refused day isn't sorted out at this point.
    return asModel(this.#http.post('/api/model/data/getMatchPredictionList', { type, date, resultType: 0 }));
  }

  queryLeaguePredictionScoreResult(type: Id): Promise<ApiAnswer & { data?: { bestScore?: ModelRecordSummary } }> {
    return asModel(whenAccepted(this.#http.get('/api/queryLeaguePredictionScoreResult', { params: { type } })));
  }

  countAllModelBuy(): Promise<ApiAnswer & { countMap?: Partial<Record<string, number>> }> {
    return whenAccepted(this.#http.get('/api/model/buy/count/all'));
  }

  countModelBuy(type: Id): Promise<ApiAnswer & { count?: number }> {
    return whenAccepted(this.#http.get(path`/api/model/buy/count/${type}`));
  }

  queryBestModelList(): Promise<ApiAnswer & { list?: BestModel[] }> {
    return asModel(whenAccepted(this.#http.get('/api/model/best/list')));
  }

  /** With what the user has unlocked, and where. */
  async queryBestModelListByMatchId(matchId: Id): Promise<ApiAnswer & { list?: BestModel[] }> {
    // This is still a promise. It is awaited in the next line only after whenAccepted and asModel
    // have wrapped it, because withTypes works on the finished answer.
    const answer = this.#http.get<ApiAnswer>(path`/api/model/best/list/${matchId}`, { params: { needUnlockInfo: 1 } });
    return withTypes(await asModel(whenAccepted(answer)), UNLOCK);
  }

  /** The models that the user subscribes to. A refusal is an answer too. */
  async getUserAllModelVip(): Promise<ApiAnswer & { list?: number[] }> {
    const answer = await this.#http.get<ApiAnswer & { list?: (number | string)[] }>('/api/model/vip/buy/list');
    // Ids may come as text, and Number makes them comparable with ===: ["12", 7] becomes [12, 7].
    // Without a list the field stays undefined, which differs from an empty list.
    return { ...answer, list: answer.list?.map(Number) };
  }

  queryMemberModelDataList(
    type: Id,
    page: number,
  ): Promise<ApiAnswer & { memberModelDataList?: MemberModelData[]; isHasNext?: boolean; nextPage?: number }> {
    return asModel(whenAccepted(this.#http.get(path`/api/vip/modelDataList/${type}/${page}`)));
  }

  /** `key` opens the further data of the same match. */
  getMatchPredictionByMatchId(matchId: Id, type: Id): Promise<ApiAnswer & { match?: ModelPrediction; key?: string }> {
    // CompanyRows also calls this for nothing but a new `key` before its later requests.
    return asModel(whenAccepted(this.#http.post('/api/model/data/getMatchPredictionByMatchId', { type, matchId })));
  }

  async getPredictionByMatchIds(ids: Id[], type: Id): Promise<ApiAnswer & { data?: Verdicts }> {
    return withTypes(await asModel(whenAccepted(this.#http.post('/api/queryPredictionResultByMatchIds', { ids, type }))), UNLOCK);
  }

  /** The data behind a prediction, as it stood from the first moment to the last. */
  getProportionDetailData(predictionId: Id, validKey?: string): Promise<ApiAnswer & { list?: PredictionMoment[] }> {
    return whenAccepted(this.#http.get('/api/model/data/getMatchPredictionDetailByPredicationId', { params: { predictionId, validKey } }));
  }

  /** `mainstream` leaves out the small companies. */
  getkellyDetail(
    leagueMatchId: Id,
    pageNo: number,
    mainstream: boolean,
    validKey?: string,
  ): Promise<ApiAnswer & { matchKellyVOs?: KellyRow[]; totalPage?: number; code?: number | string }> {
    // For all companies the provider field is undefined, and JSON drops such a field, so the body
    // carries no filter at all. The key travels in the query and not in the body.
    const body = { oddsProviderType: mainstream ? 1 : undefined, leagueMatchId, pageNo, pageSize: 20 };
    return asModel(whenAccepted(this.#http.post('/api/model/data/getkellyDetail', body, { params: { validKey } })));
  }

  getOneMatchEuropeOdds(
    matchId: Id,
    pageNo: number,
    mainstream: boolean,
    validKey?: string,
  ): Promise<ApiAnswer & { oddsList?: CompanyOdds[]; totalPage?: number }> {
    // The filter has another name here than in getkellyDetail, and a page holds up to 200 rows
    // instead of 20, so page numbers of the two can't be exchanged.
    const body = { isPrimary: mainstream ? 1 : undefined, matchId, pageNo, pageSize: 200 };
    return whenAccepted(this.#http.post('/api/model/data/getOneMatchEuropeOdds', body, { params: { validKey } }));
  }

  /** The changes of the handicap until `endTime`, the earliest first. */
  getAsiaOddsHandicapChange(matchId: Id, endTime?: number, validKey?: string): Promise<ApiAnswer & { list?: HandicapChange[] }> {
    return whenAccepted(this.#http.post('/api/model/data/getAsiaOddsHandicapChange', { endTime, matchId }, { params: { validKey } }));
  }

  /** How one company moved the handicap, the latest first. */
  getOneAsiaDetailOdds(matchId: Id, oddsId: Id, validKey?: string): Promise<ApiAnswer & { list?: Pick<HandicapChange, 'handicap'>[] }> {
    // One page of up to 9999 rows stands for the whole history, which spares callers the paging.
    const body = { matchId, oddsId, pageNo: 1, pageSize: 9999 };
    return whenAccepted(this.#http.post('/api/model/data/getOneAsiaDetailOdds', body, { params: { validKey } }));
  }

  /** What the exchange trades, by the provider's id of the match. */
  getBFData(matchId: Id, validKey?: string): Promise<ExchangeAnswer> {
    return asModel(whenAccepted(this.#http.get('/api/model/data/queryBFMatch', { params: { matchId, validKey } })));
  }

  getMatchPredictionKeyPoint(matchIds: Id[]): Promise<SportsAnswer & { list?: GoalAverages[] }> {
    // DataHttp gets the name of the call inside the body, where the other requests have it in
    // their address.
    return this.#data.post({ apiName: 'getMatchPredictionKeyPoint', matchIds });
  }

  getTeamNearWinRateByIds(matchIds: Id[]): Promise<SportsAnswer & { data?: WinRateCounts[] }> {
    return this.#data.post({ apiName: 'getTeamNearWinRateByIds', matchIds });
  }

  queryModelVipInfo(type: Id, options?: Pick<RequestOptions, 'silent'>): Promise<ModelVipInfo> {
    return asModel(whenAccepted(this.#http.get(path`/api/model/vip/info/${type}`, options)));
  }

  /** The price of one match, and whether matches are sold one by one. One above 0 is asked for once, unless it has to be today's. */
  queryModelVipPrice(type: Id, today = false): Promise<ModelPrice> {
    // With `today` the stored promise is passed over, but the new one still replaces it below, so
    // later calls without `today` get the fresh price.
    const known = today ? undefined : this.#prices.get(String(type));
    if (known) return known;
    const answer = asModel(whenAccepted(this.#http.get<ModelPrice>(path`/api/model/vip/price/${type}`)));
    // Stored before the answer arrives. Nothing is awaited between the lookup and this line, so a
    // second call can't slip in and send the same request.
    this.#prices.set(String(type), answer);
    // Removes the entry only while it is still this promise. If a call for today's price has
    // replaced it meanwhile, a late failure of the older request must not throw the newer one out.
    const forget = (): boolean => this.#prices.get(String(type)) === answer && this.#prices.delete(String(type));
    // A price of 0, a missing one and a failure are all forgotten, so the next call asks again.
    // Handling the failure here only settles this side branch; the caller still gets it through
    // the returned promise.
    answer.then(({ price }) => price || forget(), forget);
    return answer;
  }

  /** The coins that the user may spend. */
  queryBalance(): Promise<ApiAnswer & { ableBalance?: number }> {
    return whenAccepted(this.#http.get('/api/model/vip/queryBalance'));
  }

  buyModelVipWithGildoCharge(configId: Id, dataType: Id, offerId?: number): Promise<ApiAnswer> {
    return this.#http.get('/api/member/model/vip/walletCanPay', { params: { configId, dataType, offerId } });
  }

  buyModelVipWithDirectCharge(configId: Id, dataType: Id, chargeWayIndex: number, offerId?: number): Promise<OrderAnswer> {
    // The address is read at the moment of paying, so the user returns to the page that was open
    // then.
    const params = { configId, returnUrl: location.href, dataType, chargeWayIndex, offerId };
    return this.#http.get('/api/member/model/vip/buy', { params });
  }

  /** Pays for one match with coins. `fromPage` tells where it was unlocked. */
  payByGildo(matchId: Id, vipDataType: Id, fromPage: Id, offerId?: number): Promise<ApiAnswer> {
    // The id of the match goes out under two names, while payModelDirect sends it as `windmarkId`
    // alone.
    return this.#http.post('/api/vip/windmarkPayByGildo', { windmarkId: matchId, raceId: matchId, vipDataType, fromPage, offerId });
  }

  payModelDirect(matchId: Id, vipDataType: Id, fromPage: Id, chargeWayIndex: number, offerId?: number): Promise<OrderAnswer> {
    const params = { windmarkId: matchId, returnUrl: location.href, vipDataType, fromPage, chargeWayIndex, offerId };
    return this.#http.get('/api/vip/windmarkPay', { params });
  }
}
