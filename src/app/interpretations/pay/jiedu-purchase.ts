/*
 * Turns an order for an interpretation into a sale and hands it to the cashier. `sale` wraps the
 * ware with the charge parameters, a `renew` that also notes the agreement, and a help popup.
 * `buy` passes that on together with what the choice of payment needs: offers, coupons, activity
 * and refunds. PaidTextRow also uses `sale` alone, for the cashier to watch.
 */
import { inject, Injectable } from '@angular/core';

import { promotionDefaults } from '@app/core/config/promotion';
import { isLoggedOut } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup, popupMarkup } from '@app/core/overlays/markup';
import { StorageService } from '@app/core/storage/storage-service';
import { ProtocolAgreement } from '@app/service_center';
import { Cashier, type Sale } from '@app/wallet';

import { TjInterpretationService } from '../tj-interpretation-service';
import { activityOf, type JieduOrder, jieduWare } from './jiedu-ware';

const FOOTBALL_AND_BASKETBALL = 1;

/** Sells interpretations. */
@Injectable({ providedIn: 'root' })
export class JieduPurchase {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #cashier = inject(Cashier);
  readonly #alert = inject(AlertService);
  readonly #storage = inject(StorageService);

  /** `renew` loads it again: it may be open now. */
  buy(order: JieduOrder, renew: Sale['renew']): Promise<void> {
    const { interpretation } = order;
    const { id, raceType, notWinRefund, sellType } = interpretation;
    return this.#cashier.sell(this.sale(order, renew), {
      text: '查看专家解读',
      // A failed query of the offers doesn't end the purchase: it yields an empty object. Only a
      // failure that means logged out is thrown on.
      purse: () => this.#interpretations.queryOfferData(id, raceType).catch((error: unknown) => this.#withoutOffers(error)),
      coupons: { planId: id, planType: 2 },
      activity: activityOf(interpretation),
      refunds: !!notWinRefund,
      packages: sellType === FOOTBALL_AND_BASKETBALL ? '足篮球' : '十四场',
      report: { id },
    });
  }

  sale(order: JieduOrder, renew: Sale['renew']): Sale {
    return {
      ...jieduWare(this.#interpretations, order),
      sold: 'jd',
      chargeParams: { type: 3, id: order.interpretation.id },
      renew: paid => {
        // Stored only when `paid` is truthy. A renewal without a payment leaves the mark as it
        // was, and the caller's `renew` runs in both cases.
        if (paid) this.#storage.set(ProtocolAgreement.CACHE_KEY.JIEDU, '1');
        return renew(paid);
      },
      screen: () => this.#helpWithPayment(),
    };
  }

  /** The coins are tried all the same. */
  #withoutOffers(error: unknown): object {
    // Must come before the message: a lost login isn't a network fault, and with `{}` the purchase
    // would go on without a user.
    if (isLoggedOut(error)) throw error;
    void this.#alert.msg('网络异常，请稍后再试');
    return {};
  }

  async #helpWithPayment(): Promise<void> {
    const { tel, telStr } = promotionDefaults();
    const phone = tel ? markup`<p><a href="tel:${tel}">拨打客服热线：${telStr}</a><br>(服务时间：09:00-18:00)</p>` : undefined;
    const body = markup`如您已支付，但无法查看解读内容，请联系客服${phone}`;
    await this.#alert.show(popupMarkup({ title: '支付确认', body, buttons: [{ text: '我知道了', answer: 'close', main: true }] }));
  }
}
