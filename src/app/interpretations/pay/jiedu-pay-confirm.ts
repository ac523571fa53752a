import { Component, computed, DestroyRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { promotionDefaults } from '@app/core/config/promotion';
import { wait } from '@app/core/dates/wait';
import type { ApiError } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { markup } from '@app/core/overlays/markup';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { StorageService } from '@app/core/storage/storage-service';
import { ProtocolAgreement } from '@app/service_center';
import {
  ContentPayments,
  CouponConfirmComponent,
  CouponRow,
  type CouponSelection,
  CouponService,
  type Goods,
  type JieduOfferData,
  type PayDecision,
  PayFlow,
  PaySheet,
  PayStatus,
  PayOption,
} from '@app/wallet';

import { OfferType, type OfferTypeCode, TjInterpretationService } from '../tj-interpretation-service';
import { firstType, hasActivityPrice, type JieduWare, priceFor, typeAfter } from './pay-type';

export interface JieduPayRequest {
  interpretation: JieduWare;
  /** Where it is bought: 1 the video feed. */
  feeEntry?: number;
  isTwoForOne?: boolean;
  /** What the payment is asked for by, where it isn't an article. */
  planType?: number;
  /** Whether the user may read it by now, where it isn't an article. */
  isBought?: () => Promise<boolean>;
  /** A payment through a channel was confirmed after the sheet had been closed. */
  paidLater?: () => void;
}

export interface JieduPayResult {
  buySuccess?: 1;
  noLogin?: 1;
}

const FOOTBALL_AND_BASKETBALL = 1;
const OF_VIDEO_FEED = 41;
const ARTICLE = 2;
const PAID = 2;
const CHECKS = 4;
const MS = { afterReturn: 1000, betweenChecks: 2000, untilCoupons: 200 };
const LOGGED_OUT = ['no_login', 'no_token'];

/** 支付确认: what an interpretation costs, and what it is paid with. It pays, and closes once that has worked. */
@Component({
  selector: 'jiedu-pay-confirm',
  imports: [CouponConfirmComponent, CouponRow, PaySheet, PayOption],
  templateUrl: './jiedu-pay-confirm.html',
})
export class JieduPayConfirmComponent implements OnInit {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #payments = inject(ContentPayments);
  readonly #flow = inject(PayFlow);
  readonly #coupons = inject(CouponService);
  readonly #config = inject(AppConfig);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);
  readonly #statistics = inject(StatisticsService);

  readonly request = input.required<JieduPayRequest>();
  readonly modalId = input('');

  protected readonly types = OfferType;
  /** An unknown balance counts as enough: the server knows better. */
  protected readonly endless = Infinity;
  protected readonly offers = signal<JieduOfferData | undefined>(undefined);
  protected readonly balance = signal<number | undefined>(undefined);
  protected readonly type = signal<OfferTypeCode>(OfferType.coins);
  protected readonly choice = signal<CouponSelection | undefined>(undefined);
  protected readonly picker = viewChild(CouponConfirmComponent);
  /** Offers and coupons decide what is paid with. */
  readonly #isReady = signal(false);
  protected readonly hasActivity = computed(() => hasActivityPrice(this.request().interpretation));
  protected readonly price = computed(() =>
    this.#isReady() ? priceFor(this.type(), this.request().interpretation, this.offers() ?? {}, this.choice()?.coupon) : undefined,
  );
  protected readonly rows = computed(() => {
    const { pkgNum, zkkNum, zkkWorth = 10 } = this.offers() ?? {};
    const scope = this.request().interpretation.sellType === FOOTBALL_AND_BASKETBALL ? '足篮球' : '十四场';
    const { showSetMeal, showVip } = this.#config;
    return [
      ...(pkgNum && showSetMeal ? [{ type: OfferType.setMeal, name: `${scope}套餐免费看`, left: pkgNum, tag: '' }] : []),
      ...(zkkNum && showVip
        ? [{ type: OfferType.discountCard, name: '折扣卡查看', left: zkkNum, tag: zkkWorth === 10 ? '' : `${zkkWorth}折` }]
        : []),
    ];
  });
  readonly #left = new AbortController();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#left.abort());
  }

  ngOnInit(): void {
    if ((this.request().interpretation.raceStatus ?? 0) > 0) return;
    if (this.#login.isLogin()) void this.#loadOffers();
    else this.close({ noLogin: 1 });
  }

  async #loadOffers(): Promise<void> {
    const { interpretation: ware } = this.request();
    try {
      const offers = await this.#interpretations.queryOfferData(ware.id, ware.raceType);
      this.type.set(firstType(ware, offers));
      this.balance.set(offers.gildo);
      this.offers.set(offers);
    } catch (error) {
      if (!LOGGED_OUT.includes((error as ApiError).errorCode ?? '')) void this.#alert.msg('网络异常，请稍后再试');
      this.#isReady.set(true);
    }
  }

  protected choose(choice: CouponSelection): void {
    this.choice.set(choice);
    this.type.update(type => typeAfter(type, choice, this.request().interpretation, this.offers() ?? {}));
    this.#isReady.set(true);
  }

  /** A second tap takes the choice back. */
  protected change(type: OfferTypeCode): void {
    const key = type === OfferType.setMeal ? 'zfqr-tcckgyh' : type === OfferType.coupon ? 'zfqr-sykqck' : '';
    if (key) this.#statistics.reportTap(key, { payPrice: this.price(), id: this.request().interpretation.id });
    this.type.update(known => (known === type ? OfferType.coins : type));
  }

  protected payFromList(): void {
    this.picker()?.hideConfirm();
    void this.pay({ pay: 2 });
  }

  protected readonly pay = oneAtATime(async ({ pay, chargeWayIndex }: PayDecision) => {
    if (this.type() === OfferType.coupon && !this.choice()?.coupon) this.type.set(OfferType.coins);
    const isShort = (this.balance() ?? Infinity) < (this.price() ?? 0);
    if (isShort && pay === 1 && chargeWayIndex !== undefined) await this.#payDirectly(chargeWayIndex);
    else if (isShort) this.#offerTopUp();
    else if (this.type() === OfferType.coins) await this.#payWithCoins();
    else await this.#payWithOffer();
  });

  async #payWithCoins(): Promise<void> {
    const { interpretation, feeEntry, isTwoForOne } = this.request();
    try {
      await this.#flow.fromWallet(this.#goods(), () => this.#interpretations.pay(interpretation.id, feeEntry, isTwoForOne));
      this.#succeed();
    } catch (error) {
      const { errorCode, ableBalance } = error as ApiError & { ableBalance?: number };
      if (errorCode === 'need_charge') {
        if (ableBalance !== undefined) this.balance.set(Number(ableBalance));
        this.#offerTopUp();
      } else void tellFailure(this.#alert, error);
    }
  }

  async #payWithOffer(): Promise<void> {
    const { interpretation, feeEntry, isTwoForOne } = this.request();
    const [offerId, type] = [this.#offerId(), this.type()];
    try {
      await this.#flow.fromWallet(this.#goods(), () =>
        this.#interpretations.payFromOffer(interpretation.id, offerId, type, feeEntry, isTwoForOne),
      );
      this.#succeed();
    } catch (error) {
      void tellFailure(this.#alert, error);
      this.#refreshCoupons();
    }
  }

  async #payDirectly(chargeWayIndex: number): Promise<void> {
    const { interpretation, feeEntry = 0, isTwoForOne = false, planType = ARTICLE } = this.request();
    const { id: planId } = interpretation;
    const playType = feeEntry === 1 ? OF_VIDEO_FEED : ARTICLE;
    const feeId = this.#offerId();
    const order = () => this.#payments.derectPay({ playType, planId, feeId, feeEntry, chargeWayIndex, isTwoForOne });
    try {
      const { status, msg } = await this.#flow.throughChannel(this.#goods(), { chargeWayIndex, order, left: this.#left.signal });
      if (status !== PayStatus.success && status !== PayStatus.redirect) {
        void this.#alert.msg(msg || '支付失败');
        return;
      }
      if (status === PayStatus.redirect) await wait(MS.afterReturn);
      if (await this.#isPaid(feeEntry === 1 ? OF_VIDEO_FEED : planType, planId)) this.#succeed();
      else if (!this.#left.signal.aborted) await this.#helpWithPayment();
    } catch (error) {
      void tellFailure(this.#alert, error);
    } finally {
      this.#refreshCoupons();
    }
  }

  #goods(): Goods {
    const { interpretation, feeEntry, isBought } = this.request();
    const { id } = interpretation;
    return {
      name: `interpretation ${id}`,
      isBought: isBought ?? (async () => !!(await this.#interpretations.look(id, feeEntry)).looked),
    };
  }

  async #isPaid(planType: number, id: number): Promise<boolean> {
    for (let check = 0; check < CHECKS; check++) {
      const status = await this.#payments.payStatus(planType, id).catch(() => undefined);
      if (Number(status) === PAID) return true;
      await wait(MS.betweenChecks);
    }
    return false;
  }

  #offerId(): number | undefined {
    const { memPkgId, zkkId } = this.offers() ?? {};
    const ids: Partial<Record<OfferTypeCode, number>> = {
      [OfferType.setMeal]: memPkgId,
      [OfferType.coupon]: this.choice()?.coupon?.id,
      [OfferType.discountCard]: zkkId,
      [OfferType.activity]: this.request().interpretation.discountId,
    };
    return ids[this.type()];
  }

  #succeed(): void {
    this.#storage.set(ProtocolAgreement.CACHE_KEY.JIEDU, '1');
    this.#root.setUserInfoNeedUpdate();
    // Below the text that was just paid for.
    void this.#alert.msg('购买解读成功', undefined, 'bottom');
    if (this.#left.signal.aborted) this.request().paidLater?.();
    else this.close({ buySuccess: 1 });
  }

  #refreshCoupons(): void {
    setTimeout(() => {
      this.#coupons.refreshCouponList().catch(() => undefined);
      if (!this.#left.signal.aborted) this.picker()?.refreshList();
    }, MS.untilCoupons);
  }

  /** Nothing waits for the answer: a question that was taken away has none. */
  #offerTopUp(): void {
    const { id } = this.request().interpretation;
    this.#alert.confirm2('金币余额不足，是否前往充值').then(
      async () => {
        await this.#alert.closeDialog(this.modalId());
        await this.#nav.push('ChargePage', { type: 3, id });
      },
      () => undefined,
    );
  }

  async #helpWithPayment(): Promise<void> {
    const { tel, telStr } = promotionDefaults();
    const phone = tel ? markup`<p><a href="tel:${tel}">拨打客服热线：${telStr}</a><br>(服务时间：09:00-18:00)</p>` : undefined;
    await this.#alert.show(markup`<div class="k-confirm">
      <h3 class="k-confirm-title">支付确认</h3>
      <div class="k-confirm-text">如您已支付，但无法查看解读内容，请联系客服${phone}</div>
      <div class="k-confirm-acts"><a role="button" tabindex="0" class="k-btn alert-close">我知道了</a></div>
    </div>`);
  }

  protected close(result: JieduPayResult = {}): void {
    void this.#alert.closeDialog(this.modalId(), result);
  }
}

export async function openJieduPayConfirm(alertService: AlertService, request: JieduPayRequest): Promise<JieduPayResult> {
  return (await alertService.createModal<JieduPayResult>(JieduPayConfirmComponent, { request }, true, 'modal2')) ?? {};
}
