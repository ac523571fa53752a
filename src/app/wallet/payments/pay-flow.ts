import { inject, Injectable } from '@angular/core';

import { Events } from '@app/core/events/events';
import { AlertService } from '@app/core/overlays/alert-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { WebBrowser } from '@app/platform/web-browser';

import { PayService } from './pay-service';
import { type PaymentKey, type PayResult, PayStatus } from './payment-types';

/** An order as the server made it. */
export interface PayOrder {
  chargeWayIndex: number;
  key: PaymentKey;
  orderId?: string | number;
  /** The id of what is bought: pending orders of different things stand beside each other. */
  cacheSuffix?: string | number;
}

const SETTLING_MS = 1500;

/** Takes a direct payment to its end, the way through a web page included. */
@Injectable({ providedIn: 'root' })
export class PayFlow {
  readonly #pay = inject(PayService);
  readonly #alert = inject(AlertService);
  readonly #events = inject(Events);
  readonly #lifecycle = inject(AppLifecycle);
  readonly #browser = inject(WebBrowser);

  /**
   * Always resolves. After a web payment it waits for the user to come back and asks the server; `redirect` then means
   * that only the caller can find out: the order has no id, or `left` was aborted because the screen is gone.
   */
  async pay({ chargeWayIndex, key, orderId, cacheSuffix }: PayOrder, left?: AbortSignal): Promise<PayResult> {
    // Listens before the payment page opens.
    const returned = this.nextReturn(left);
    const result = await this.#pay.directPay(chargeWayIndex, key, orderId, cacheSuffix).catch((error: unknown) => error as PayResult);
    if (result.status !== PayStatus.redirect) {
      returned.forget();
      return result;
    }
    await returned;
    if (left?.aborted || orderId === undefined) return result;

    void this.#alert.loading(SETTLING_MS);
    await new Promise(resolve => setTimeout(resolve, SETTLING_MS));
    return this.#pay
      .checkPayStatus(cacheSuffix)
      .catch((error: unknown) => (error as PayResult | null) ?? { status: PayStatus.pending, msg: '支付确认中' });
  }

  /** Settles once: when the user comes back to the app, or when the screen is left. */
  nextReturn(left?: AbortSignal): Promise<void> & { forget(): void } {
    let forget = (): void => undefined;
    const returned = new Promise<void>(resolve => {
      const ends = [
        this.#lifecycle.onResume(() => forget()),
        this.#browser.onClosed(() => forget()),
        (
          (handle): (() => void) =>
          () =>
            handle.unsubscribe()
        )(this.#events.subscribe('h5ChargeComplete', () => forget())),
      ];
      forget = () => {
        ends.forEach(end => end());
        resolve();
      };
      left?.addEventListener('abort', forget, { once: true });
    });
    return Object.assign(returned, { forget: () => forget() });
  }

  /** For an order that the server doesn't know as paid yet. True: the user wants to look again. The order is forgotten either way. */
  async askAboutPending(cacheSuffix?: string | number): Promise<boolean> {
    const again = await this.#alert
      .confirm('支付结果查询中，如您已支付成功，请过几分钟再来查看结果', '手动刷新', '我知道了')
      .then(() => true)
      .catch(() => false);
    this.#pay.removeCache(cacheSuffix);
    return again;
  }
}
