import { inject, Injectable } from '@angular/core';

import { isRefused } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { type CoinPayRequest, openCoinPayConfirm, PayFlow, type PayResult, PayService, PayStatus } from '@app/wallet';

import type { OrderAnswer } from '../catalog/model-records';
import { SpecialService } from '../catalog/special-service';

export interface ModelGoods {
  sheet: Omit<CoinPayRequest, 'ableBalance' | 'pay'>;
  /** Pending orders are remembered under it. */
  id: number;
  /** Shown when the channel reports an error. */
  failed: string;
  /** Where the goods have a request of their own for the user's coins. */
  balance?: () => Promise<{ ableBalance?: number }>;
  payWithCoins: (offerId?: number) => Promise<void>;
  order: (chargeWayIndex?: number, offerId?: number) => Promise<OrderAnswer>;
}

/** `again`: the user wants to look once more whether the payment has arrived. */
export type PaymentEnd = 'paid' | 'again' | undefined;

/** Takes the payment for a model, or for one match of it, to its end. Tells of every failure itself. */
@Injectable({ providedIn: 'root' })
export class ModelPayment {
  readonly #special = inject(SpecialService);
  readonly #flow = inject(PayFlow);
  readonly #pay = inject(PayService);
  readonly #alert = inject(AlertService);

  /** `left` ends the wait for a payment page: the next visit finds the order. */
  async buy(goods: ModelGoods, left: AbortSignal): Promise<PaymentEnd> {
    try {
      const { ableBalance = 0 } = await (goods.balance?.() ?? this.#special.queryBalance());
      if (left.aborted) return undefined;
      const answer = await openCoinPayConfirm(this.#alert, { ...goods.sheet, ableBalance });
      if (!answer) return undefined;
      if (answer.pay === 2) {
        await goods.payWithCoins(answer.offerId);
        return 'paid';
      }
      return await this.#payDirectly(goods, left, answer.chargeWayIndex, answer.offerId);
    } catch (error) {
      // The login popup speaks for itself.
      void tellFailure(this.#alert, error);
      return undefined;
    }
  }

  /** Looks for an order that was left unsettled. */
  async check(id: number): Promise<PaymentEnd> {
    return this.#end(id, await this.#pay.checkPayStatus(id).catch((error: unknown) => error as PayResult | null));
  }

  async #payDirectly({ id, failed, order }: ModelGoods, left: AbortSignal, way?: number, offerId?: number): Promise<PaymentEnd> {
    void this.#alert.loading();
    const answer = await order(way, offerId).finally(() => this.#alert.hideLoading());
    if (isRefused(answer)) throw answer;
    if (answer.key === undefined || way === undefined) return undefined;
    const result = await this.#flow.pay({ chargeWayIndex: way, key: answer.key, orderId: answer.id, cacheSuffix: id }, left);
    if (result.status === PayStatus.error) void this.#alert.msg(failed);
    return left.aborted ? undefined : this.#end(id, result);
  }

  async #end(id: number, result: PayResult | null): Promise<PaymentEnd> {
    if (result?.status === PayStatus.success) return 'paid';
    if (result?.status !== PayStatus.pending) return undefined;
    return (await this.#flow.askAboutPending(id)) ? 'again' : undefined;
  }
}
