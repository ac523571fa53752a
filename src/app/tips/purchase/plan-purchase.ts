/*
 * Takes a closed tip to the point where the reader can see it. open chooses by freeType: follow
 * the expert, visit his page, or buy. Following and buying are both given `renew`, which reloads
 * the tip once the server has had its moment. A purchase goes through the cashier, for which sale
 * describes the goods and what to show at the end; trying again after a refusal starts over at
 * open.
 */
import { inject, Injectable } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { errorText } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { untilShown } from '@app/core/screens/until-shown';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Cashier, ContentPayments, openPaymentOutcome, type Sale } from '@app/wallet';

import type { PlanInfo } from '../data/plan-info';
import { type PlanPayAnswer, PlanService } from '../data/plan-service';
import { tipWare } from './tip-ware';

const FOLLOWERS = 3;
const BUYERS = 4;
/** The server needs a moment until it counts. */
const SETTLING_MS = { follow: 500, paid: 1000 };

type Renew = (paid?: unknown) => Promise<boolean>;

/** Opens closed tips: by paying, by following, or by showing where to buy first. */
@Injectable({ providedIn: 'root' })
export class PlanPurchase {
  readonly #plans = inject(PlanService);
  readonly #payments = inject(ContentPayments);
  readonly #users = inject(UserCenterService);
  readonly #cashier = inject(Cashier);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);

  /** `renew` loads the tip again, and answers whether it is open now. */
  async open(plan: PlanInfo, renew: Renew): Promise<void> {
    if (this.#login.checkAndToLogin()) return;
    const { memberId: expertId, gameId } = plan;
    // A missing value counts as 0 and leads to buying, as 1 does. The value 2, or one above 4,
    // matches no branch, and nothing happens.
    const freeType = Number(plan.freeType ?? 0);
    if (freeType === FOLLOWERS) await this.#follow(expertId, renew);
    else if (freeType === BUYERS) await this.#nav.push('ExpertHomePage', { expertId, gameId });
    else if (freeType < 2) await this.#buy(plan, renew);
  }

  async #follow(expertId: number, renew: Renew): Promise<void> {
    if (!(await this.#alert.ask('关注该红人?'))) return;
    try {
      // The try covers just the request to follow. A failure there is told and ends the matter, so
      // `renew` does not run for someone who is not a follower.
      await this.#users.attentionExpert({ expertMemberId: String(expertId), attentionStatus: true });
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return;
    }
    // Not awaited, so the pause below starts at once and does not depend on the message.
    void this.#alert.msg('关注成功', 'short');
    await wait(SETTLING_MS.follow);
    await untilShown(renew);
  }

  #buy(plan: PlanInfo, renew: Renew): Promise<void> {
    const { id, planNo, refundGold } = plan;
    // In the purse, pkgNum must come after the spread; the other way round, the number from the
    // servers would replace the 0.
    return this.#cashier.sell(this.sale(plan, renew), {
      text: '查看红人推荐',
      // Packages open interpretations only.
      purse: async () => ({ ...(await this.#payments.queryOfferData(id)), pkgNum: 0 }),
      coupons: { planId: planNo, planType: 1 },
      refunds: !!refundGold,
      report: { planNo },
    });
  }

  sale(plan: PlanInfo, renew: Renew): Sale<PlanPayAnswer> {
    const { planNo } = plan;
    return {
      ...tipWare(this.#plans, plan),
      sold: 'tj',
      renew,
      chargeParams: { type: 2, id: planNo },
      // Decides what the buyer sees. A purchase with an offer or a charge way, or without a
      // choice, gets a short message and a second's pause. One paid with coins alone gets the
      // outcome sheet with the balance that is left.
      screen: async (end, { choice, isHere }) => {
        if (end.is === 'refused') {
          const next = await openPaymentOutcome(this.#alert, { kind: 'failed', errorMsg: errorText(end.error) });
          // Starts from the top, so login and freeType are checked again before a new attempt.
          if (next === 'again') await this.open(plan, renew);
        } else if (!choice || choice.offerId !== undefined || choice.chargeWayIndex !== undefined) {
          void this.#alert.msg('买料成功，祝您好运!');
          await wait(SETTLING_MS.paid);
        } else if (end.is === 'paid') {
          const next = await openPaymentOutcome(this.#alert, { kind: 'paid', ableBalance: end.answer?.model?.ableBalance });
          // Opens the tip's page just when isHere() says no, so a buyer who is already there does
          // not get it twice.
          if (next === 'look' && !isHere()) await this.#nav.push('PlanDetailPage', { id: planNo });
        }
      },
    };
  }
}
