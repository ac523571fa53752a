import { Component, computed, effect, inject, input, linkedSignal, type OnInit, type Signal, signal, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { forEachUser } from '@app/core/login/for-each-user';
import { AlertService } from '@app/core/overlays/alert-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import { CouponConfirmComponent } from '../coupons/coupon-confirm';
import { COUPON_TYPE, type CouponSelection, couponText } from '../coupons/coupon-types';
import { PayService } from '../payments/pay-service';
import { type ChargeWay, PLATFORMS } from '../payments/payment-types';
import type { Choice } from '../payments/purchase';
import type { Offered, PaySheet, Purse, Sale } from '../payments/sale';
import { firstType, OfferType, type OfferTypeCode, priceFor, typeAfter } from './pay-type';

export interface CoinPayRequest {
  sale: Pick<Sale, 'sold' | 'price'>;
  offered: Offered;
  purse: Purse;
  /** Pays while the sheet stands, and closes it when it is no longer needed. */
  pay: (choice: Choice, sheet: PaySheet) => Promise<void>;
  /** It has become his on another road. */
  isOver: Signal<boolean>;
}

/** Taps on an offer of a tip or an interpretation. */
const TAPS: Record<string, Partial<Record<OfferTypeCode, string>>> = {
  tj: { [OfferType.coupon]: 'tjzfqr-sykqck' },
  jd: { [OfferType.setMeal]: 'zfqr-tcckgyh', [OfferType.coupon]: 'zfqr-sykqck' },
};

/** The one sheet that asks how something is to be paid: with what offer, with coins or through which channel. */
@Component({
  selector: 'coin-pay-confirm',
  imports: [CouponConfirmComponent, Icon, Sheet],
  templateUrl: './coin-pay-confirm.html',
  styleUrl: './coin-pay-confirm.css',
})
class CoinPayConfirmComponent implements OnInit {
  readonly #pay = inject(PayService);
  readonly #alert = inject(AlertService);
  readonly #config = inject(AppConfig);
  readonly #statistics = inject(StatisticsService);

  readonly request = input.required<CoinPayRequest>();
  readonly modalId = input('');

  protected readonly purse = linkedSignal(() => this.request().purse);
  protected readonly types = OfferType;
  protected readonly platforms = PLATFORMS;
  protected readonly choice = signal<CouponSelection | undefined>(undefined);
  protected readonly type = signal<OfferTypeCode>(OfferType.coins);
  protected readonly picker = viewChild(CouponConfirmComponent);
  /** Nothing until the channels are known, or that there are none. */
  readonly #ways = signal<ChargeWay[] | undefined>(undefined);
  protected readonly way = signal<ChargeWay | undefined>(undefined);
  /** Only the way used last is shown. */
  protected readonly folded = signal(false);
  protected readonly shownWays = computed(() => (this.folded() ? this.#ways()?.filter(way => way === this.way()) : this.#ways()) ?? []);

  readonly #price = computed(() => {
    const { sale, offered } = this.request();
    // The coupons may change it.
    if (offered.coupons && !this.#takes().refunds && !this.choice()) return undefined;
    return priceFor(this.type(), Number(sale.price ?? 0), this.purse(), this.choice()?.coupon);
  });
  readonly #lacksCoins = computed(() => this.balance < (this.#price() ?? 0));
  /** The button rests until it can say what is paid, and with what. */
  protected readonly payPrice = computed(() => (this.#lacksCoins() && !this.#ways() ? undefined : this.#price()));
  protected readonly isShort = computed(() => this.#lacksCoins() && !!this.way());
  protected readonly buttonText = computed(() => {
    const price = this.payPrice();
    if (price === undefined) return '立即支付';
    if (price === 0) return '立即使用';
    if (this.isText) return `立即支付 ${price}${this.isShort() ? '元' : '金币'}`;
    return `立即支付 ￥${price}${this.isShort() ? '' : '金币'}`;
  });
  /** What lowers the price, as far as the user has it. */
  protected readonly rows = computed(() => {
    const { offered } = this.request();
    const { pkgNum, zkkNum, zkkWorth = 10 } = this.purse();
    const { showSetMeal, showVip, showCoupon } = this.#config;
    const { empty = true, coupon } = this.choice() ?? {};
    const saves = this.type() === OfferType.coupon && coupon?.couponType === COUPON_TYPE.man_jian_quan.index && coupon.worth;
    return [
      { type: OfferType.setMeal, has: pkgNum && showSetMeal, name: `${offered.packages}套餐免费看`, tag: '', end: `剩余${pkgNum}次` },
      {
        ...{ type: OfferType.discountCard, has: zkkNum && showVip, name: '折扣卡查看' },
        ...{ tag: zkkWorth === 10 ? '' : `${zkkWorth}折`, end: `剩余${zkkNum}次` },
      },
      { type: OfferType.coupon, has: !empty && showCoupon, name: '优惠券', tag: saves ? `-${saves}金币` : '', end: couponText(coupon) },
    ].filter(({ has }) => has);
  });

  constructor() {
    // Price, balance and coupons are those of who opened it.
    forEachUser(() => undefined, { forget: () => void this.close() });
    // They may have changed, and what stood below is made anew.
    afterAbsence(() => this.close());
    effect(() => {
      if (this.request().isOver()) void this.close();
    });
  }

  ngOnInit(): void {
    this.#chooseFirst();
    void this.#loadWays();
  }

  protected get balance(): number {
    return this.purse().gildo ?? Infinity;
  }
  protected get isText(): boolean {
    return this.request().sale.sold in TAPS;
  }

  protected choose(choice: CouponSelection): void {
    this.choice.set(choice);
    this.type.update(type => typeAfter(type, choice, this.#takes(), this.purse()));
  }

  /** Nobody spends a coupon or a view of his package on what is free. */
  #takes(): Offered {
    const { sale, offered } = this.request();
    return { ...offered, refunds: offered.refunds || !Number(sale.price) };
  }

  /** A second tap takes the choice back. */
  protected change(type: OfferTypeCode): void {
    const { sale, offered } = this.request();
    const tap = TAPS[sale.sold]?.[type];
    if (tap) this.#statistics.reportTap(tap, { payPrice: this.payPrice(), ...offered.report });
    if (type === OfferType.coupon && !this.choice()?.coupon) return;
    this.type.update(known => (known === type ? OfferType.coins : type));
  }

  /** The list shows the price with the coupon that is chosen there, or with none. */
  protected payFromList(withCoupon: boolean): void {
    this.picker()?.hideConfirm();
    this.type.set(withCoupon ? OfferType.coupon : OfferType.coins);
    void this.submit();
  }

  protected readonly submit = oneAtATime(async () => {
    if (this.#lacksCoins() && !this.way()) {
      // Offline when the sheet opened: once more before giving up. The button says something else with channels.
      await this.#loadWays();
      if (this.way()) return;
    }
    const [price, way] = [this.payPrice(), this.way()];
    if (price === undefined) return;
    const channel = this.isShort() ? way : undefined;
    if (channel) this.#pay.payType = channel.payPlatform;
    const [chargeWayIndex, offerId] = [channel?.memberChargeWayGroup.chargeWayIndex, this.#offerId()];
    await this.request().pay(
      { price, chargeWayIndex, offerId, payType: this.type(), gildo: this.purse().gildo },
      { close: () => this.close(), lacks: this.#lacks, renew: this.#renew },
    );
  });

  /** What he has to pay with by now. */
  async #ask(): Promise<Purse> {
    return (
      (await this.request()
        .offered.purse()
        .catch(() => undefined)) ?? this.purse()
    );
  }

  readonly #lacks = async (balance?: number): Promise<boolean> => {
    const now = await this.#ask();
    this.purse.set({ ...now, gildo: balance ?? now.gildo ?? 0 });
    // He may have closed it meanwhile.
    return this.isShort() && this.#alert.modalInstance.has(this.modalId());
  };

  readonly #renew = async (): Promise<void> => {
    this.purse.set(await this.#ask());
    if (this.type() === OfferType.coupon) this.picker()?.refreshList();
    else if (!this.rows().some(({ type }) => type === this.type())) this.#chooseFirst();
  };

  #chooseFirst(): void {
    this.type.set(firstType(this.#takes(), this.purse()));
    const choice = this.choice();
    if (choice) this.choose(choice);
  }

  #offerId(): number | undefined {
    const { offered } = this.request();
    const purse = this.purse();
    const ids: Partial<Record<OfferTypeCode, number>> = {
      // Without an id it is still no payment in full.
      [OfferType.setMeal]: purse.memPkgId ?? 0,
      [OfferType.coupon]: this.choice()?.coupon?.id,
      [OfferType.discountCard]: purse.zkkId ?? 0,
      [OfferType.activity]: offered.activity,
    };
    return ids[this.type()];
  }

  async #loadWays(): Promise<void> {
    const { sold } = this.request().sale;
    // There the store wants coins to be bought first.
    const isClosed = sold === 'tj' && this.#config.isIosMain;
    const answer = isClosed ? undefined : await this.#pay.queryPayConfig(sold).catch(() => undefined);
    // Nobody pays through a channel without a name.
    const list = (answer?.isSuccess === true && answer.list?.filter(({ payPlatform }) => PLATFORMS[payPlatform])) || [];
    const remembered = list.filter(way => way.payPlatform === this.#pay.payType).at(-1);
    this.#ways.set(list);
    this.way.set(remembered ?? list[0]);
    this.folded.set(!!remembered && list.length > 1);
  }

  protected close(): Promise<void> {
    return this.#alert.closeDialog(this.modalId());
  }
}

/** Ends when the sheet is closed, whether something was paid or not. */
export function openCoinPayConfirm(alertService: AlertService, request: CoinPayRequest): Promise<void> {
  return alertService.createModal(CoinPayConfirmComponent, { request }, true, 'coin-pay');
}
