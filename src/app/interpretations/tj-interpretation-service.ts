import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, type SportsAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { path } from '@app/core/http/paths';
import type { Id } from '@app/core/sports/sport';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ContentPayments, type DirectPayOrder, type JieduOfferData, type OrderAnswer } from '@app/wallet';

import type { JieduListItem } from './interpretation-list/jiedu-list-item';
import type {
  EvaluateAnswer,
  EvaluateItem,
  ExpertScore,
  InterNoteItem,
  JieduAd,
  JieduInfo,
  JieduPayAnswer,
  LotteryDrawResult,
  LotteryIssue,
  PushedMatchItem,
  ZxJieduItem,
} from './jiedu-info';
import { asJiedu } from './jiedu-types';

/** Every request about interpretations. `feeEntry` says where it is bought: 0 the articles, 1 the video feed. */
@Injectable({ providedIn: 'root' })
export class TjInterpretationService {
  readonly #http = inject(AppHttp);
  readonly #dataHttp = inject(DataHttp);
  readonly #payments = inject(ContentPayments);
  readonly #users = inject(UserCenterService);

  // ---- Reading and buying ----

  async look(id: Id, feeEntry = 0): Promise<JieduInfo> {
    return asJiedu(await whenAccepted(this.#http.get<JieduInfo>(path`/api/interpretation/look/${id}`, { params: { feeEntry } })));
  }

  /** Buys with coins. Too few reject with "need_charge". */
  pay(id: Id, feeEntry = 0, isTwoForOne = false): Promise<JieduPayAnswer> {
    return this.#http.get(path`/api/uc/interpretation/pay/${id}`, { params: { feeEntry, isTwoForOne } });
  }

  /** `offerId` is that of what pays: an `OfferType`. */
  payFromOffer(interId: Id, offerId: Id | undefined, payType: number | undefined, feeEntry = 0, isTwoForOne = false): Promise<ApiAnswer> {
    return this.#http.get('/api/uc/inter/offer/pay', { params: { interId, offerId, payType, feeEntry, isTwoForOne } });
  }

  /** Opens a private interpretation that costs nothing. */
  freePay(id: Id, feeEntry = 0): Promise<ApiAnswer> {
    return this.#http.get('/api/free/pay', { params: { id, feeEntry } });
  }

  /** For an interpretation or, without a race type, a tip. */
  queryOfferData(interId: Id | undefined, raceType?: number): Promise<JieduOfferData> {
    return this.#payments.queryOfferData(interId, raceType);
  }

  /** Makes an order for a channel; `payStatus` answers 2 once it is paid. */
  derectPay(order: DirectPayOrder): Promise<OrderAnswer> {
    return this.#payments.derectPay(order);
  }

  payStatus(playType: number, id: Id): Promise<number | string> {
    return this.#payments.payStatus(playType, id);
  }

  queryPayAd(adType: number): Promise<ApiAnswer & { adResult?: JieduAd }> {
    return this.#http.get('/api/uc/pay/ad', { params: { adType } });
  }

  /** The texts of videos that the user has opened. `sellStatus` 1 still on sale, 2 no longer. */
  queryLookedVideoList<Row>(pageNo: number, sellStatus: number, day: number): Promise<ApiAnswer & { list?: Row[]; hasNext?: boolean }> {
    return whenAccepted(this.#http.get('/api/videoJd/query/looked/list', { params: { pageNo, sellStatus, day } }));
  }

  // ---- The expert ----

  isAttentionExpert(expertId: Id): Promise<boolean> {
    return this.#users.isAttentionExpertNew(expertId);
  }

  /** Follows, or stops following: the server toggles. */
  attentionExpert(expertId: Id): Promise<ApiAnswer> {
    return this.#users.attentionExpertNew(expertId);
  }

  queryExpertScore(memberId: Id, needInfo = 0): Promise<ExpertScore> {
    return whenAccepted(this.#http.get(path`/api/inter/score/${memberId}`, { params: { needInfo } }));
  }

  /** His latest one. */
  queryRelateJd(expertId: Id): Promise<ApiAnswer & { list?: JieduListItem[] }> {
    return whenAccepted(this.#http.get(path`/api/expert/interpretation/${expertId}`, { params: { size: 1 } }));
  }

  queryPrivatePushToday(expertMemberId: Id, currentInterId: Id): Promise<ApiAnswer & { list?: PushedMatchItem[] }> {
    return whenAccepted(this.#http.get('/api/query/queryPrivatePushToday', { params: { expertMemberId, currentInterId } }));
  }

  /** The private ones that belong to an interpretation or a replay. */
  queryZxJd(id: Id): Promise<ApiAnswer & { list?: ZxJieduItem[] }> {
    return whenAccepted(this.#http.get('/api/query/zx/jiedu', { params: { id } }));
  }

  queryZxJdCount(expertId: Id): Promise<ApiAnswer & { count?: number }> {
    return whenAccepted(this.#http.get('/api/query/expert/zx/count', { params: { expertId } }));
  }

  // ---- Notes, evaluations, two for one ----

  queryExpertInterNote(
    interId: Id,
    page: number,
  ): Promise<{ noteList?: InterNoteItem[]; page?: { nextPage?: number; hasNext?: boolean } }> {
    return whenAccepted(this.#http.get(path`/api/expert/interNote/${interId}/${page}`));
  }

  evaluateJieDu(id: Id, evaluateData: EvaluateItem[], qiuFlag?: number, expertId?: Id): Promise<EvaluateAnswer> {
    return this.#http.post(path`/api/interpretation/evaluate/${id}`, { evaluateData, qiuFlag, expertId });
  }

  /** Whether an evaluation earns a coupon. */
  checkEvaluateHd(interId: Id): Promise<ApiAnswer> {
    return this.#http.get('/api/check/evaluate/send/coupon', { params: { interId } });
  }

  /** Those among them that come with another one for free. */
  queryTwoForOneByIdList(ids: Id[]): Promise<ApiAnswer & { list?: Id[] }> {
    return whenAccepted(this.#http.post('/api/queryTwoForOneByIdList', { ids }));
  }

  getTwoForOneRule(): Promise<ApiAnswer & { rule?: string }> {
    return whenAccepted(this.#http.get('/api/getTwoForOneRule'));
  }

  // ---- The fourteen matches ----

  /** Any nine of the matches are drawn with the fourteen. */
  getLotteryDraw(issueNo: string): Promise<SportsAnswer & { open?: number | string; data?: LotteryDrawResult }> {
    return this.#dataHttp.post({ apiName: 'getLotteryDraw', issueNo, gameId: 401 });
  }

  async querybetGameIssue(batchSize: number): Promise<ApiAnswer & { betGameIssue?: LotteryIssue[] }> {
    return asJiedu(await whenAccepted(this.#http.get<ApiAnswer>('/api/query/sports/lotteryNums', { params: { batchSize } })));
  }

  querySFCReturnData(
    issueNo: string,
    playType: number,
  ): Promise<ApiAnswer & { sfcReturnData?: { prizeLevel: number; winZhushu: number }[] }> {
    return whenAccepted(this.#http.get('/api/query/sports/SFCReturn', { params: { issueNo, playType } }));
  }
}
