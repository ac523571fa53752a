import { inject, Injectable } from '@angular/core';

import { BrowserService } from '@app/core/browser/browser-service';
import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { withTypes } from '@app/core/http/typed-fields';
import { WechatService } from '@app/core/sharing/wechat-service';
import { SessionStorageService, StorageService } from '@app/core/storage/storage-service';
import { AlipayService, LianLianService } from '@app/platform/payment-sdks';

import {
  type ChargeWay,
  ChargeWayIndex,
  type PaymentKey,
  type PayResult,
  PayStatus,
  type PayStatusCode,
  WAY_FIELDS,
} from './payment-types';

export const ORDER_KEY = 'PAY_STATUS_CHECK_ORDER_KEY';
const PLATFORM_KEY = 'pay_type';
const PAID = 2;
/** Alipay lost the line, or doesn't know the end yet: it may be paid. */
const ALIPAY_UNSURE = [6002, 6004];
/** As the WeChat SDK words it. */
const WECHAT_CANCELLED = '用户点击取消并返回';

/** Pays orders through the channels' SDKs and web pages. Callers create the order and show what came of it. */
@Injectable({ providedIn: 'root' })
export class PayService {
  readonly #http = inject(AppHttp);
  readonly #browser = inject(BrowserService);
  readonly #storage = inject(StorageService);
  readonly #session = inject(SessionStorageService);
  readonly #wechat = inject(WechatService);
  readonly #alipay = inject(AlipayService);
  readonly #lianLian = inject(LianLianService);

  /** The channels offered on a screen: "tj", "jd", "vip", "setMeal", "special1", "special2" or "windMark". */
  async queryPayConfig(page: string): Promise<ApiAnswer & { list?: ChargeWay[] }> {
    return withTypes(await this.#http.get<ApiAnswer>('/api/user/queryPayConfig', { params: { page } }), WAY_FIELDS);
  }

  /** The platform the user chose last. */
  get payType(): number | null {
    return this.#storage.getObject<number>(PLATFORM_KEY);
  }
  set payType(platform: number | null) {
    this.#storage.setObject(PLATFORM_KEY, platform);
  }

  /**
   * Resolves once an SDK reports the order as paid and rejects with a `PayResult` otherwise. A web payment rejects with
   * `redirect` at once and ends outside the app: its order id is kept under the suffix for `checkPayStatus`.
   */
  async directPay(chargeWayIndex: number, key: PaymentKey, orderId?: string | number, cacheSuffix?: string | number): Promise<PayResult> {
    const { alipaySdk, wechatSdk, lianLianSdk, weiboWap } = ChargeWayIndex;
    const way = Number(chargeWayIndex);
    if (orderId !== undefined && way !== lianLianSdk.index) {
      (way === weiboWap.index ? this.#storage : this.#session).set(orderKey(cacheSuffix), orderId);
    }

    if (way === alipaySdk.index) await this.#payByAlipay(key);
    else if (way === wechatSdk.index) await this.#payByWechat(key as Record<string, string>);
    else if (way === lianLianSdk.index) await this.#payByLianLian(key);
    else {
      // The caller hears of it before the app goes to the background.
      setTimeout(() => this.#openPaymentPage(String(key), way === weiboWap.index));
      throw result(PayStatus.redirect, '支付跳转中...');
    }
    // Kept any longer, it would be told of again.
    this.removeCache(cacheSuffix);
    return result(PayStatus.success);
  }

  /** Resolves when the kept order is paid; rejects with `pending` while it isn't, and with null without an order or an answer. */
  async checkPayStatus(cacheSuffix?: string | number): Promise<PayResult> {
    const key = orderKey(cacheSuffix);
    const id = this.#session.get(key) || this.#storage.get(key);
    if (!id) throw null;
    const status = await this.#http.get<number | string>('/api/check/pay/status', { params: { id } }).catch(() => {
      throw null;
    });
    if (Number(status) !== PAID) throw result(PayStatus.pending, '支付确认中');
    this.removeCache(cacheSuffix);
    return result(PayStatus.success);
  }

  removeCache(cacheSuffix?: string | number): void {
    this.#session.remove(orderKey(cacheSuffix));
    this.#storage.remove(orderKey(cacheSuffix));
  }

  async #payByAlipay(order: PaymentKey): Promise<void> {
    const { resultStatus, msg } = await this.#alipay.pay(order).catch(failure);
    const code = Number(resultStatus);
    if (code === 9000 || code === 8000) return;
    if (code === 6001) throw CANCELLED;
    throw result(ALIPAY_UNSURE.includes(code) ? PayStatus.timeOut : PayStatus.error, msg || '支付失败');
  }

  async #payByWechat(order: Record<string, string>): Promise<void> {
    const installed = await this.#wechat.isInstalled().catch(() => {
      throw result(PayStatus.error, '微信支付调用失败');
    });
    if (!installed) throw result(PayStatus.error, '请先安装微信后充值');
    await this.#wechat.sendPaymentRequest(order).catch((error: unknown) => {
      const { msg } = failure(error);
      throw msg === WECHAT_CANCELLED ? CANCELLED : result(PayStatus.error, msg || JSON.stringify(error));
    });
  }

  async #payByLianLian(order: PaymentKey): Promise<void> {
    await this.#lianLian.pay(order).catch((error: unknown) => {
      const { code, msg } = failure(error);
      if (Number(code) === 1006) throw CANCELLED;
      if (Number(code) === 9912 || Number(code) === 1503) throw result(PayStatus.noSupport, '暂不支持该银行卡支付');
      throw result(PayStatus.error, msg || '支付失败');
    });
  }

  #openPaymentPage(address: string, throughWeibo: boolean): void {
    if (throughWeibo && /[wW]eibo/.test(navigator.userAgent)) {
      this.#browser.openWithBrowser(`sinaweibo://browser?url=${encodeURIComponent(address)}`, true, false);
    } else this.#browser.openUrl(address);
  }
}

const orderKey = (suffix: string | number = ''): string => ORDER_KEY + String(suffix);

const result = (status: PayStatusCode, msg = ''): PayResult => ({ status, msg });
const CANCELLED = result(PayStatus.cancel, '您已取消支付');

interface Failure {
  code?: unknown;
  resultStatus?: string | number;
  msg?: string;
}

/** The SDK's own words: the phone shell puts them into an error, with what else the SDK said as its data. */
function failure(error: unknown): Failure {
  if (typeof error === 'string') return { msg: error };
  const { message, code, data, resultStatus, msg } = (error ?? {}) as Failure & { message?: string; data?: Failure };
  return { code, resultStatus, msg: msg ?? message, ...data };
}
