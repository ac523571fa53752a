import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { type CoinPayRequest, type Goods, openCoinPayConfirm, type OrderAnswer, PayFlow, PayStatus } from '@app/wallet';

import { SpecialService } from '../catalog/special-service';

export interface ModelGoods extends Goods {
  sheet: Omit<CoinPayRequest, 'ableBalance' | 'pay'>;
  /** Pending orders are remembered under it. */
  id: number;
  /** Shown when the channel reports an error. */
  failed: string;
  /** Where the goods have a request of their own for the user's coins. */
  balance?: () => Promise<{ ableBalance?: number }>;
  payWithCoins: (offerId?: number) => Promise<ApiAnswer>;
  order: (chargeWayIndex: number, offerId?: number) => Promise<OrderAnswer>;
}

/** `again`: the user wants to look once more whether the payment has arrived. */
export type PaymentEnd = 'paid' | 'again' | undefined;

/** Asks how a model, or one match of it, is to be paid, and takes the payment to its end. Tells of every failure itself. */
@Injectable({ providedIn: 'root' })
export class ModelPayment {
  readonly #special = inject(SpecialService);
  readonly #flow = inject(PayFlow);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  /** `left` ends the wait for a payment page: the next visit finds the order. */
  async buy(goods: ModelGoods, left: AbortSignal): Promise<PaymentEnd> {
    try {
      const { ableBalance = 0 } = await (goods.balance?.() ?? this.#special.queryBalance());
      if (left.aborted) return undefined;
      const answer = await openCoinPayConfirm(this.#alert, { ...goods.sheet, ableBalance });
      if (!answer) return undefined;
      if (answer.pay === 2) {
        await this.#flow.fromWallet(goods, () => goods.payWithCoins(answer.offerId));
        return 'paid';
      }
      const { chargeWayIndex, offerId } = answer;
      const order = () => goods.order(chargeWayIndex, offerId);
      const { status } = await this.#flow.throughChannel(goods, { chargeWayIndex, order, cacheSuffix: goods.id, left });
      if (status === PayStatus.error) void this.#alert.msg(goods.failed);
      return left.aborted ? undefined : await this.#end(goods.id, status);
    } catch (error) {
      // The login popup speaks for itself.
      void tellFailure(this.#alert, error);
      return undefined;
    }
  }

  /** Looks for an order that was left unsettled. */
  async check(id: number): Promise<PaymentEnd> {
    const isHere = this.#nav.onThisPage();
    const status = (await this.#flow.checkOrder(id))?.status;
    // The next visit asks about one that is still pending.
    return status === PayStatus.pending && !isHere() ? undefined : this.#end(id, status);
  }

  async #end(id: number, status: number | undefined): Promise<PaymentEnd> {
    if (status === PayStatus.success) return 'paid';
    if (status !== PayStatus.pending) return undefined;
    return (await this.#flow.askAboutPending(id)) ? 'again' : undefined;
  }
}
