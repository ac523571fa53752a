import { inject, Injectable, signal } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { withTypes } from '@app/core/http/typed-fields';
import { RootService } from '@app/core/root/root-service';
import { untilShown } from '@app/core/screens/until-shown';
import type { OrderAnswer } from '@app/wallet';

import { PRICE_FIELDS, type VipAd, type VipInfoAnswer, type VipPageInfo, type VipPriceConfig, type VipWealConfig } from './vip-types';

const SETTLING = 300;

/** The requests about the membership. A `type` is a `VipLevel`. */
@Injectable({ providedIn: 'root' })
export class VipService {
  readonly #http = inject(AppHttp);
  readonly #root = inject(RootService);
  #vipCount = 0;
  readonly #windMarksPerDay = signal(1);
  /** How many expert wind marks a member unlocks free each day. */
  readonly windMarksPerDay = this.#windMarksPerDay.asReadonly();
  readonly #windMarkDaysBack = signal(30);
  /** How far back the list of the wind marks goes. */
  readonly windMarkDaysBack = this.#windMarkDaysBack.asReadonly();

  constructor() {
    inject(Events).subscribe('buyVipSuccess', () => void this.takeRights());
  }

  /** The user has become a member: screens load what members see once his record tells of it. */
  async takeRights(): Promise<void> {
    const login = this.#root.appInfo?.token;
    const isOver = (): boolean => this.#root.appInfo?.token !== login;
    const isKnown = async (): Promise<boolean> => {
      // Asked without a login, it would open the login popup.
      if (!isOver()) await this.refreshVipInfo();
      return isOver() || this.#root.isVipNow() > 0;
    };
    await Promise.all([untilShown(isKnown), wait(SETTLING)]);
    if (!isOver()) this.#root.countRights();
  }

  /** Never fails: what is known stays. */
  async initUnlockInfo(): Promise<void> {
    const answer = await this.#http
      .get<ApiAnswer & { fxb?: { lookTime?: number | string; pageLong?: number } }>('/api/vip/unlock/textInfo')
      .catch(() => undefined);
    if (!answer?.isSuccess) return;
    const { lookTime, pageLong } = answer.fxb ?? {};
    if (lookTime) this.#windMarksPerDay.set(Number(lookTime));
    if (pageLong) this.#windMarkDaysBack.set(pageLong);
  }

  /** Fetches the user's membership for the whole app. A refusal leaves what is known. */
  async refreshVipInfo(): Promise<VipInfoAnswer> {
    const answer = await this.getVipDetail();
    if (answer.isSuccess && answer.data) this.#root.saveVipInfo(answer.data);
    return answer;
  }

  getVipDetail(): Promise<VipInfoAnswer> {
    return whenAccepted(this.#http.get('/api/member/vip/info'));
  }

  getVipPageInfoOf640(type = 2): Promise<VipPageInfo> {
    return this.#prices('/api/member/vip/640/page', type);
  }

  getVipConfigInfo(type = 2): Promise<VipPriceConfig> {
    return this.#prices('/api/member/vip/priceConfig', type);
  }

  getVipWealConfig(type: number): Promise<VipWealConfig> {
    return this.#prices('/api/member/vip/weal', type);
  }

  queryBuyVipAd(): Promise<ApiAnswer & { ad?: VipAd }> {
    return this.#http.get('/api/member/vip/queryBuyVipAd');
  }

  queryBuyVipRenewAd(): Promise<ApiAnswer & { ad?: VipAd }> {
    return this.#http.get('/api/member/vip/queryBuyVipRenewAd');
  }

  queryCalculatorAd(type: number): Promise<ApiAnswer & { calculatorAd?: VipAd }> {
    return whenAccepted(this.#http.get('/api/member/vip/queryCalculatorAd', { params: { type } }));
  }

  /** Makes an order for a payment channel; `key` is for the channel, `id` names the order. */
  buyWipWithalipayCharge(configId: number, chargeWayIndex: number | undefined, returnUrl?: string, offerId?: number): Promise<OrderAnswer> {
    return this.#http.get('/api/member/vip/buy', { params: { configId, returnUrl, chargeWayIndex, offerId } });
  }

  /** Pays with coins. Rejects with the code "101" when there are too few. */
  buyWipWithGildoCharge(configId: number, offerId?: number): Promise<ApiAnswer> {
    return this.#http.get('/api/member/vip/walletCanPay', { params: { configId, offerId } });
  }

  /** How many members there are, asked for once. */
  async countVipMember(): Promise<number | undefined> {
    if (!this.#vipCount) {
      const { isSuccess, vipCount } = await this.#http.get<ApiAnswer & { vipCount?: number }>('/api/vip/countVipMember');
      if (isSuccess) this.#vipCount = vipCount ?? 0;
    }
    return this.#vipCount || undefined;
  }

  async #prices<T extends ApiAnswer>(address: string, type: number): Promise<T> {
    return withTypes(await whenAccepted(this.#http.get<T>(address, { params: { type } })), PRICE_FIELDS);
  }
}
