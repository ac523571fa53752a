import { inject, Injectable } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { type ApiError, isLost, systemError } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { popupMarkup } from '@app/core/overlays/markup';
import { RootService } from '@app/core/root/root-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { WebBrowser } from '@app/platform/web-browser';

import { CouponService } from '../coupons/coupon-service';
import { PayService } from './pay-service';
import { type OrderAnswer, type PayResult, PayStatus } from './payment-types';

/** What is sold, as far as a payment has to know it. */
export interface Goods {
  /** Tells it from all else that is sold: "tip 1201". */
  name: string;
  /** Asks the server whether the user has it by now. What may be bought again is compared with how it was before. */
  isBought: () => Promise<boolean>;
}

export interface ChannelPayment {
  chargeWayIndex: number;
  order: () => Promise<OrderAnswer>;
  /** The id of what is bought: pending orders of different things stand beside each other. */
  cacheSuffix?: string | number;
  /** The order stands, and the channel takes over. */
  ordered?: () => void;
  /** Ends the wait for a payment page: the screen is gone. */
  left?: AbortSignal;
}

type Look = Goods['isBought'];

const SETTLING_MS = 1500;
/** A payment may still be under way when the wait for its answer ends. */
const LOOKS_AFTER_MS = [0, 1500, 2500];
/** Longer than an answer and all looks may take. */
const LONGEST_MS = 30_000;
const QUESTION = '支付结果查询中，如您已支付成功，请过几分钟再来查看结果';

/**
 * The one way to pay, from the wallet or through a channel. It takes each payment once: after an answer that got lost
 * it looks for the goods, and as long as it doesn't know, the next try looks again before it pays.
 */
@Injectable({ providedIn: 'root' })
export class PayFlow {
  readonly #pay = inject(PayService);
  readonly #coupons = inject(CouponService);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #events = inject(Events);
  readonly #lifecycle = inject(AppLifecycle);
  readonly #browser = inject(WebBrowser);

  /** Payments of which nobody knows the end, and how to find out. */
  readonly #open = new Map<string, Look>();
  readonly #running = new Set<string>();

  /**
   * With the user's coins; a withdrawal takes his cash. Answers once he has the goods: with nothing when that was seen by looking. Rejects when the server refused, and
   * when the end is not known.
   */
  fromWallet<T extends ApiAnswer | null | undefined>(goods: Goods, pay: () => Promise<T>): Promise<T | undefined> {
    return this.#once(goods, async open => {
      try {
        const answer = accepted(await pay());
        this.#bought(goods);
        return answer;
      } catch (error) {
        if (!isLost(error)) throw error;
        open();
        if (await this.#arrives(goods)) return undefined;
        throw error;
      }
    });
  }

  /**
   * Rejects when there is no order. After a payment page it waits for the user to come back and asks the server; `redirect`
   * then means that only the caller can find out: the order has no id, or the screen is gone.
   */
  async throughChannel(goods: Goods, { chargeWayIndex, order, cacheSuffix, ordered, left }: ChannelPayment): Promise<PayResult> {
    const made = await this.#once(goods, async open => {
      const answer = accepted(await order());
      if (!answer.key) throw systemError();
      open();
      return { key: answer.key, id: answer.id };
    });
    ordered?.();
    if (!made) return { status: PayStatus.success, msg: '' };

    const { key, id } = made;
    const suffix = cacheSuffix ?? id;
    // Listens before the payment page opens.
    const returned = this.#nextReturn(left);
    let result = await this.#pay.directPay(chargeWayIndex, key, id, suffix).catch((error: unknown) => error as PayResult);
    if (result.status !== PayStatus.redirect) returned.forget();
    else {
      await returned.end;
      if (!left?.aborted && id !== undefined) result = await this.#settled(suffix);
    }
    if (result.status === PayStatus.success) this.#bought(goods);
    else if (result.status === PayStatus.cancel) this.#open.delete(this.#key(goods));
    return result;
  }

  /** Looks for an order that was left on a payment page. Nothing: there is none, or no answer. Name what may be bought again. */
  async checkOrder(cacheSuffix: string | number, goods?: Goods): Promise<PayResult | undefined> {
    const result = await this.#pay.checkPayStatus(cacheSuffix).catch((error: unknown) => (error as PayResult | null) ?? undefined);
    if (result?.status !== PayStatus.success) return result;
    if (goods) this.#bought(goods);
    else this.#spent();
    return result;
  }

  /** For an order that the server doesn't know as paid yet. True: the user wants to look again. Any answer drops the order. */
  async askAboutPending(cacheSuffix: string | number): Promise<boolean> {
    const buttons = [
      { text: '我知道了', answer: 'close' },
      { text: '手动刷新', answer: 'submit', main: true },
    ];
    const answer = await this.#alert.show(popupMarkup({ body: QUESTION, buttons }));
    if (answer) this.#pay.removeCache(cacheSuffix);
    return answer?.type === 'submit';
  }

  /** One payment at a time, and none for what an earlier one has bought after all: then it answers nothing. */
  async #once<T>(goods: Goods, pay: (open: () => void) => Promise<T>): Promise<T | undefined> {
    const key = this.#key(goods);
    if (this.#running.has(key)) throw { errorCode: 'paying', errorMsg: '请勿重复支付' } satisfies ApiError;
    this.#running.add(key);
    void this.#alert.loading(LONGEST_MS);
    try {
      const look = this.#open.get(key);
      if (await look?.()) {
        this.#bought(goods);
        return undefined;
      }
      // What the first look compares with stands until the end is known.
      return await pay(() => this.#open.set(key, look ?? goods.isBought));
    } finally {
      this.#alert.hideLoading();
      this.#running.delete(key);
    }
  }

  async #arrives(goods: Goods): Promise<boolean> {
    const look = this.#open.get(this.#key(goods)) ?? goods.isBought;
    try {
      for (const delay of LOOKS_AFTER_MS) {
        await wait(delay);
        if (!(await look())) continue;
        this.#bought(goods);
        return true;
      }
    } catch (error) {
      console.error('The line is still down', error);
    }
    return false;
  }

  #bought(goods: Goods): void {
    this.#open.delete(this.#key(goods));
    this.#spent();
  }

  /** Balance and coupons are others now. */
  #spent(): void {
    this.#root.setUserInfoNeedUpdate();
    this.#coupons.refreshCouponList().catch(() => undefined);
  }

  async #settled(cacheSuffix: string | number | undefined): Promise<PayResult> {
    void this.#alert.loading(SETTLING_MS);
    await wait(SETTLING_MS);
    return this.#pay
      .checkPayStatus(cacheSuffix)
      .catch((error: unknown) => (error as PayResult | null) ?? { status: PayStatus.pending, msg: '支付确认中' });
  }

  /** Ends once: when the user comes back to the app, or when the screen is left. */
  #nextReturn(left?: AbortSignal): { end: Promise<void>; forget: () => void } {
    let forget = (): void => undefined;
    const end = new Promise<void>(resolve => {
      const paid = this.#events.subscribe('h5ChargeComplete', () => forget());
      const ends = [this.#lifecycle.onResume(() => forget()), this.#browser.onClosed(() => forget()), () => paid.unsubscribe()];
      forget = () => {
        ends.forEach(stop => stop());
        resolve();
      };
      left?.addEventListener('abort', forget, { once: true });
    });
    return { end, forget: () => forget() };
  }

  /** The next user of this phone has bought nothing yet. */
  #key({ name }: Goods): string {
    return `${this.#root.userInfo?.id ?? ''} ${name}`;
  }
}
