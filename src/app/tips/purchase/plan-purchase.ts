import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { wait } from '@app/core/dates/wait';
import { type ApiError, errorText, isLoggedOut, isLost } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { popupMarkup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ContentPayments, type Goods, openPaymentOutcome, PayFlow, PayStatus } from '@app/wallet';

import type { PlanInfo } from '../data/plan-info';
import { type PlanPayAnswer, PlanService } from '../data/plan-service';
import { openPlanPaySheet } from './plan-pay-sheet';

const FOLLOWERS = 3;
const BUYERS = 4;
const TIP = 1;
const TOO_FEW_COINS = ['need_charge', '101'];
const FOLLOW_BUTTONS = [
  { text: '取消', answer: 'close' },
  { text: '确定', answer: 'submit', main: true },
];
/** The server needs a moment until a payment counts. */
const SETTLING_MS = { follow: 500, offer: 1500, sdk: 100, web: 1000 };

/** Opens closed tips: by paying, by following, or by showing where to buy first. */
@Injectable({ providedIn: 'root' })
export class PlanPurchase {
  readonly #plans = inject(PlanService);
  readonly #payments = inject(ContentPayments);
  readonly #users = inject(UserCenterService);
  readonly #flow = inject(PayFlow);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #config = inject(AppConfig);

  /** True when the tip may be open now and has to be loaded again. `left` ends the wait for a payment page. */
  async open(plan: PlanInfo, left: AbortSignal): Promise<boolean> {
    if (this.#login.checkAndToLogin()) return false;
    const { memberId: expertId, gameId } = plan;
    const freeType = Number(plan.freeType ?? 0);
    if (freeType === FOLLOWERS) return this.#follow(expertId);
    if (freeType === BUYERS) await this.#nav.push('ExpertHomePage', { expertId, gameId });
    return freeType < 2 && this.#buy(plan, left);
  }

  async #follow(expertId: number): Promise<boolean> {
    // Answers also when the back button closes it: whoever asks waits for the end.
    const answer = await this.#alert.show(popupMarkup({ body: '关注该红人?', buttons: FOLLOW_BUTTONS }));
    if (answer?.type !== 'submit') return false;
    try {
      await this.#users.attentionExpert({ expertMemberId: String(expertId), attentionStatus: true });
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return false;
    }
    void this.#alert.msg('关注成功', 'short');
    await wait(SETTLING_MS.follow);
    return true;
  }

  async #buy(plan: PlanInfo, left: AbortSignal): Promise<boolean> {
    const offers = await this.#payments.queryOfferData(plan.id).catch((error: unknown) => {
      if (!isLoggedOut(error)) void this.#alert.msg('网络异常，请稍后再试');
      return undefined;
    });
    if (!offers || left.aborted) return false;

    let paid: Promise<boolean> | undefined;
    const answer = await openPlanPaySheet(this.#alert, { plan, offers, payWithOffer: feeId => (paid = this.#payWithOffer(plan, feeId)) });
    switch (answer?.by) {
      case 'coins':
        return this.#payWithCoins(plan, left);
      case 'channel':
        return this.#payDirectly(plan, answer.chargeWayIndex, answer.feeId, left);
      case 'nothing':
        return this.#tooFewCoins(plan, answer.price, offers.gildo);
      default:
        // The sheet may also be closed while it still pays.
        if (!(await paid)) return false;
        await wait(SETTLING_MS.offer);
        return true;
    }
  }

  async #payWithCoins(plan: PlanInfo, left: AbortSignal): Promise<boolean> {
    try {
      const answer = await this.#flow.fromWallet(this.#goods(plan), async () => {
        const answer = await this.#plans.payPlan(plan.planNo);
        return { ...answer, success: Number(answer.success) === 1 };
      });
      await openPaymentOutcome(this.#alert, { kind: 'paid', ableBalance: answer?.model?.ableBalance });
      return true;
    } catch (error) {
      const { errorCode = '', ableBalance } = error as Partial<ApiError> & PlanPayAnswer;
      if (isLoggedOut(error)) return false;
      if (TOO_FEW_COINS.includes(errorCode)) {
        // With the coins there really are the sheet offers the channels.
        return this.#config.isIosMain ? this.#tooFewCoins(plan, plan.amount, ableBalance) : this.#buy(plan, left);
      }
      if (isLost(error)) {
        void this.#alert.msg('网络异常，请稍后再试!', 'short');
        return true;
      }
      const next = await openPaymentOutcome(this.#alert, { kind: 'failed', errorMsg: errorText(error) });
      return next === 'again' && this.open(plan, left);
    }
  }

  async #payWithOffer(plan: PlanInfo, feeId: number): Promise<boolean> {
    try {
      await this.#flow.fromWallet(this.#goods(plan), () => this.#plans.payPlanWithCoupon(plan.planNo, feeId));
    } catch (error) {
      void tellFailure(this.#alert, error);
      return false;
    }
    void this.#alert.msg('买料成功，祝您好运!', 'short');
    return true;
  }

  async #payDirectly(plan: PlanInfo, chargeWayIndex: number, feeId: number | undefined, left: AbortSignal): Promise<boolean> {
    const { planId, planNo } = plan;
    const order = () => this.#payments.derectPay({ playType: TIP, planId, planNo, feeId, chargeWayIndex });
    try {
      const { status, msg } = await this.#flow.throughChannel(this.#goods(plan), { chargeWayIndex, order, left });
      if (status !== PayStatus.success && status !== PayStatus.redirect) {
        void this.#alert.msg(msg || '支付失败');
        return false;
      }
      if (status === PayStatus.success) void this.#alert.msg('买料成功，祝您好运!');
      await wait(status === PayStatus.success ? SETTLING_MS.sdk : SETTLING_MS.web);
      return true;
    } catch (error) {
      void tellFailure(this.#alert, error);
      return false;
    }
  }

  #goods({ planNo }: PlanInfo): Goods {
    return { name: `tip ${planNo}`, isBought: async () => !!(await this.#plans.planDetail(planNo)).isLooked };
  }

  async #tooFewCoins({ planNo, amount }: PlanInfo, price: number, ableBalance = 0): Promise<false> {
    const next = await openPaymentOutcome(this.#alert, { kind: 'short', price: price || amount, ableBalance });
    if (next === 'charge') await this.#nav.push('ChargePage', { type: 2, id: planNo });
    return false;
  }
}
