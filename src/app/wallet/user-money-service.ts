/*
 * Turns wallet operations into calls of AppHttp and gives the answers their types. Lookups go
 * through whenAccepted, and those with a field table through withTypes as well. Charges and
 * withdrawals are handed back as they came, so their callers have to judge the answer. The four
 * ways to withdraw meet in #draw, and the two money ledgers in #ledger. The class keeps no state
 * between calls, so lists such as the saved accounts are asked for anew each time.
 */
import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { isLost } from '@app/core/http/api-error';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { withTypes } from '@app/core/http/typed-fields';

import { COUPON_FIELDS } from './coupons/coupon-types';
import {
  type BranchBank,
  CHARGE_FIELDS,
  type ChargeInfo,
  type ChargeOrder,
  type CouponPage,
  type DrawInfo,
  type DrawMoneyDetail,
  type DrawRegion,
  LEDGER_FIELDS,
  type LedgerAnswer,
  type SavedChargeWay,
} from './money-types';
import { type ChargeWay, type PaymentKey, WAY_FIELDS } from './payments/payment-types';

/**
 * The withdrawal's number is optional: DrawRequests looks up the latest withdrawal when it is
 * missing.
 */
type DrawAnswer = ApiAnswer & { drawMoneyLogId?: number };

/** A new bank account as the server takes it; region texts are name and code with a colon. */
export interface NewBankWay {
  /**
   * BankAccount sends the bank's id here when the bank has no code, hence both types.
   */
  bankCode: string | number;
  bank: string;
  bankCard: string;
  province: string;
  city: string;
  partBank: string;
}

/** What every withdrawal sends, as the user typed it. */
export interface DrawRequest {
  amount: string;
  /** The SMS code. */
  code: string;
  /**
   * When undefined, #draw sends 1 instead.
   */
  drawMoneyType?: number | string;
}

/** The wallet's requests to the API server. */
@Injectable({ providedIn: 'root' })
export class UserMoneyService {
  readonly #http = inject(AppHttp);

  async queryChargeInfo(resourceId = ''): Promise<ChargeInfo> {
    const answer = this.#http.get<ChargeInfo>('/api/charge/expenseInfo/', { params: { resourceId } });
    return withTypes(await whenAccepted(answer), CHARGE_FIELDS);
  }
  async queryChargeType(): Promise<ApiAnswer & { list?: ChargeWay[] }> {
    return withTypes(await whenAccepted(this.#http.get<ApiAnswer>('/api/user/queryChargeConfig')), WAY_FIELDS);
  }
  newCharge(order: ChargeOrder): Promise<ApiAnswer & { key?: PaymentKey }> {
    return this.#http.post('/api/user/new/charge', order);
  }
  /**
   * This answer skips whenAccepted, so the caller must look at its success before using the list
   * that is left.
   */
  async removeMemberChargeWay(id: number): Promise<ApiAnswer & { chargeModels?: SavedChargeWay[] }> {
    return withTypes(await this.#http.get<ApiAnswer>('/api/user/charge/removeMemberChargeWay/', { params: { id } }), CHARGE_FIELDS);
  }

  queryMemberBank(drawType: number | string = 1): Promise<DrawInfo> {
    return whenAccepted(this.#http.get(path`/api/user/queryMemberBank/${drawType}`));
  }
  findCitysByProvinceId(provinceId: number): Promise<ApiAnswer & { provinces?: DrawRegion[] }> {
    return whenAccepted(this.#http.get('/api/findCitysByProvinceId/', { params: { provinceId } }));
  }
  findParkBank(cityId: number, bankId: number): Promise<ApiAnswer & { parkBanks?: BranchBank[] }> {
    return whenAccepted(this.#http.get('/api/findParkBank/', { params: { cityId, bankId } }));
  }
  /**
   * Shares its address with drawMoney; the body alone tells them apart, by full bank fields here
   * and by drawMoneyWayId there.
   */
  newDrawMoney(way: NewBankWay, request: DrawRequest): Promise<DrawAnswer> {
    return this.#draw('/api/user/memberDrawMoney/', way, request);
  }
  drawMoney(drawMoneyWayId: number, request: DrawRequest): Promise<DrawAnswer> {
    return this.#draw('/api/user/memberDrawMoney/', { drawMoneyWayId }, request);
  }
  newDrawMoneyAlipay(bankCard: string, request: DrawRequest): Promise<DrawAnswer> {
    return this.#draw('/api/user/memberDrawMoney/alipay', { bankCard }, request);
  }
  drawMoneyAlipay(drawMoneyWayId: number, request: DrawRequest): Promise<DrawAnswer> {
    return this.#draw('/api/user/memberDrawMoney/alipay', { drawMoneyWayId }, request);
  }
  async deleteMemberDrawMoneyWay(id: number, drawType: number | string): Promise<ApiAnswer> {
    try {
      // The await matters: without it a rejected request would leave the method past the catch
      // below.
      return await this.#http.get(path`/api/user/deleteMemberDrawMoneyWay/${id}`);
    } catch (error) {
      // Perhaps only the answer got lost, and the server has forgotten it by now.
      const known = isLost(error) ? await this.queryMemberBank(drawType) : undefined;
      // Suppose the answer to deleting 7 got lost: if the fresh list holds only 5, the deletion
      // counts as done and an empty answer is returned. A list without userBanks counts the same
      // way. If 7 is still there, the first error goes on to the caller. Should the second query
      // fail too, its own error is thrown instead.
      if (known && !known.userBanks?.some(way => way.id === id)) return {};
      throw error;
    }
  }
  queryDrawMoneyLogDetail(id: number | string): Promise<DrawMoneyDetail> {
    return whenAccepted(this.#http.get(path`/api/user/queryDrawMoneyLogDetail/${id}`));
  }

  queryMemberWalletList(days: number, page: number): Promise<LedgerAnswer> {
    return this.#ledger(path`/api/user/queryMemberMoneyList/${days}/${page}`);
  }
  queryGildoWalletList(days: number, page: number): Promise<LedgerAnswer> {
    return this.#ledger(path`/api/user/queryGildoWalletList/${days}/${page}`);
  }
  /** Status -3 not yet used, -4 used, -2 expired. */
  async queryCouponList(pageNo: number, status: -3 | -4 | -2): Promise<CouponPage> {
    const answer = this.#http.get<CouponPage>('/api/query/couponList', { params: { pageNo, status } });
    return withTypes(await whenAccepted(answer), COUPON_FIELDS);
  }
  /** What kind an interpretation is: 7 a video, 8 a short content. */
  queryJieduTypeById(id: number | string): Promise<ApiAnswer & { isVideoJd?: boolean; jdData?: { contentType?: number; id?: number } }> {
    return whenAccepted(this.#http.get(path`/api/user/queryJieduTypeById/${id}`));
  }

  /**
   * The caller builds the whole address, with the days before the page: 30 days and page 2 end in
   * /30/2.
   */
  async #ledger(address: string): Promise<LedgerAnswer> {
    return withTypes(await whenAccepted(this.#http.get<LedgerAnswer>(address)), LEDGER_FIELDS);
  }

  /**
   * The type is taken out of the request to give it the default 1, then put back last, so that
   * nothing in the way can replace it. The way { drawMoneyWayId: 5 } with amount '100' and code
   * '123456' is posted as those three fields plus drawMoneyType 1. The amount stays text.
   */
  #draw(address: string, way: object, { drawMoneyType = 1, ...request }: DrawRequest): Promise<DrawAnswer> {
    return this.#http.post(address, { ...way, ...request, drawMoneyType });
  }
}
