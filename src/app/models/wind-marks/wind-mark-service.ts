/*
 * Sends the requests about wind marks: reading them, listing what was bought, unlocking and
 * paying. It also keeps one piece of shared state, whether the member has used up today's free
 * unlocks, which is asked for anew through forEachUser and whenever a caller wants it. The
 * unlocking and paying methods only return the server's answer and leave that state alone, so a
 * caller that needs it fresh has to ask afterwards.
 */
import { inject, Injectable, signal } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import type { OrderAnswer } from '@app/wallet';

import { asModel } from '../catalog/as-model';
import type { MemberModelData } from '../catalog/model-records';
import { WIND_MARK } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import type { ProbabilityChangeRecord, WindMarkAnswer, WindMarkDay, WindMarkInfo } from './wind-mark-info';

@Injectable({ providedIn: 'root' })
export class WindMarkService {
  readonly #http = inject(AppHttp);
  readonly #special = inject(SpecialService);
  readonly #login = inject(LoginCache);
  readonly #freeIsUsed = signal(false);
  /**
   * The local calendar day of the last check, which tells whether the known value still belongs to
   * today.
   */
  #knownOn = '';

  /** The member has unlocked what is free today. */
  readonly freeIsUsed = this.#freeIsUsed.asReadonly();

  constructor() {
    forEachUser(() => void this.getWindMarkUnlockInfo());
  }

  /** `date` "yyyy-MM-dd"; `raceType` 1 football, 2 basketball. */
  async queryWindMarkByDate(date: string, raceType: number): Promise<WindMarkDay> {
    // The server may answer with an empty text; the empty object in its place lets the day be
    // spread and its matches read as missing.
    const day = (await asModel(this.#http.get<WindMarkDay | ''>('/api/queryWinMarkByDate', { params: { date, raceType } }))) || {};
    // Matches that are gone leave an empty place.
    return { ...day, match: day.match?.filter(match => !!match) };
  }

  /** `type` 1 football, 2 basketball. */
  queryWindMarkByFixId(fixId: number | string, type: number): Promise<WindMarkAnswer> {
    return asModel(whenAccepted(this.#http.get('/api/queryWinMarkByFixId', { params: { fixId, type } })));
  }

  queryProbabilityChange(windMarkId: number): Promise<ApiAnswer & { probabilityChangeRecords?: ProbabilityChangeRecord[] }> {
    return whenAccepted(this.#http.get('/api/queryProbabilityChange', { params: { windMarkId } }));
  }

  /** What the user has bought; `type` 3 are wind marks. */
  queryMemberModelDataList(
    type: number,
    page: number,
  ): Promise<ApiAnswer & { memberModelDataList?: MemberModelData[]; isHasNext?: boolean; nextPage?: number }> {
    return this.#special.queryMemberModelDataList(type, page);
  }

  /** Asks whether today's free ones are used up. Never fails: what is known stays. */
  async getWindMarkUnlockInfo(): Promise<void> {
    if (!this.#login.isLogin()) {
      // A guest has used nothing, so the value of a former user must not stay.
      this.#freeIsUsed.set(false);
      return;
    }
    // A failure becomes undefined here, so it takes the same path as an answer without
    // `unlockToday`.
    const answer = await this.#http
      .get<ApiAnswer & { unlockToday?: number }>('/api/windMark/vip/checkUnlock', { silent: true })
      .catch(() => undefined);
    // Taken after the wait, so a request that runs past midnight counts for the new day.
    const today = new Date().toDateString();
    // An answer decides by itself: 1 means used up, anything else not. Without one, a value learnt
    // today stays, while one from yesterday falls back to false.
    if (answer?.unlockToday !== undefined) this.#freeIsUsed.set(Number(answer.unlockToday) === 1);
    // Another day brings new ones.
    else if (this.#knownOn !== today) this.#freeIsUsed.set(false);
    // Set after a failed check as well, so a second failure on the same day changes nothing.
    this.#knownOn = today;
  }

  /** Takes one of the day's free ones. */
  unLocking(ballType: number, { tjRaceId }: WindMarkInfo): Promise<ApiAnswer> {
    // Goes out without whenAccepted, unlike the reading requests, so the caller has to look at the
    // answer itself.
    return this.#http.post('/api/vip/saveLockInfo', { ballType, freeType: 0, dataType: WIND_MARK, tjRaceId });
  }

  /** The coins that the user may spend. */
  checkMoney(): Promise<ApiAnswer & { ableBalance?: number }> {
    return whenAccepted(this.#http.get('/api/vip/checkMoney'));
  }

  /**
   * Pays with the user's coins. The mark is named twice, by its own id and by `tjRaceId`, whereas
   * payForWindmarkr sends the id alone.
   */
  payByGildo({ id, tjRaceId }: WindMarkInfo, offerId?: number): Promise<ApiAnswer> {
    const body = { windmarkId: id, raceId: tjRaceId, vipDataType: WIND_MARK, fromPage: 1, offerId };
    return this.#http.post('/api/vip/windmarkPayByGildo', body);
  }

  payForWindmarkr({ id }: WindMarkInfo, chargeWayIndex: number, offerId?: number): Promise<OrderAnswer> {
    // The current address goes along as `returnUrl`, so it depends on the page from which the
    // payment starts.
    return this.#http.get('/api/vip/windmarkPay', { params: { windmarkId: id, returnUrl: location.href, chargeWayIndex, offerId } });
  }
}
