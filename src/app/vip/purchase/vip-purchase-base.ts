import { computed, DestroyRef, Directive, inject, type OnInit, signal } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { accepted, type ApiAnswer, isRefused } from '@app/core/http/answers';
import type { ApiError } from '@app/core/http/api-error';
import { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import type { VipInfo } from '@app/core/root/user-info';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { type CoinPayAnswer, type Goods, openCoinPayConfirm, PayFlow, PayStatus, toCents } from '@app/wallet';

import { VipLevel, VipState } from '../vip-level';
import { VipConfirm } from '../notices/vip-confirm';
import { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipAd, type VipPackage, type VipPriceConfig } from '../vip-types';

const COINS = 3;
const TOO_FEW_COINS = '101';
const VIP_COUPONS = 2;

/** Sells the membership: the packages, the payment and what follows it. The page and the popup draw it. */
@Directive()
export abstract class VipPurchaseBase implements OnInit {
  readonly #vip = inject(VipService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #payFlow = inject(PayFlow);
  readonly #events = inject(Events);
  readonly #confirm = inject(VipConfirm);
  readonly #router = inject(PagerRouter);
  protected readonly nav = inject(NavService);
  protected readonly alertService = inject(AlertService);

  /** The way out of the screen after a purchase. */
  protected abstract done(): void;

  protected readonly list = new PagedList<VipPackage>(() => this.#load());
  protected readonly selectedVip = signal<VipPackage | undefined>(undefined);
  protected readonly ableBalance = signal(0);
  /** The coins cover the chosen package, or the server wants coins all the same. */
  protected readonly withCoins = computed(() => this.#payType() === COINS || (!!this.selectedVip() && this.ableBalance() >= this.#price()));
  protected readonly priceText = computed(() => {
    if (!this.selectedVip()) return '';
    return this.withCoins() ? `${this.#price()}金币` : `￥${this.#price()}`;
  });
  protected readonly vipInfo = computed(() => this.#root.getVipInfo());
  /** Holds a membership that still runs, a trial included. */
  protected readonly isCurrent = computed(() => !!this.vipInfo()?.vipMemberLevel && this.vipInfo()?.vipStatus !== VipState.invalid.index);
  protected readonly ad = signal<VipAd | undefined>(undefined);
  /** The pay sheet stands above, or what follows a purchase. */
  protected readonly paying = signal(false);

  readonly #price = computed(() => this.selectedVip()?.price ?? 0);
  readonly #payType = signal(1);
  #maxChargeAmount = 0;
  /** The membership when the prices were read. */
  #record: VipInfo = {};
  readonly #left = new AbortController();

  constructor() {
    forEachUser(() => this.reload());
    inject(DestroyRef).onDestroy(() => this.#left.abort());
  }

  ngOnInit(): void {
    void this.reload().then(() => this.#findPaidOrder());
    this.take(this.#vip.queryBuyVipAd(), this.ad);
  }

  /** Shows an advert once it is there. */
  protected take(answer: Promise<ApiAnswer & { ad?: VipAd }>, ad: typeof this.ad): void {
    answer.then(({ isSuccess, ad: found }) => ad.set(isSuccess ? found : undefined)).catch((error: unknown) => this.#tell(error));
  }

  protected homeGo({ redirectType, inner, responseRecommend }: VipAd): void {
    if (redirectType !== undefined) this.#router.stateGo(redirectType, inner, responseRecommend);
  }

  protected readonly buy = oneAtATime(async () => {
    const pack = this.selectedVip();
    if (!pack) return this.alertService.msg('未选中购买项目');
    if (this.#login.checkAndToLogin()) return;
    this.paying.set(true);
    const answer = await openCoinPayConfirm(this.alertService, {
      page: 'vip',
      pageType: 3,
      price: pack.price,
      ableBalance: this.ableBalance(),
      category: VIP_COUPONS,
      goods: {
        unit: this.withCoins() ? '金币' : '元',
        text: `开通${pack.month}个月${VipLevel.getDescByIndex(VIP_ON_SALE)}`,
        note: this.isCurrent() ? '' : '会员有效期自购买之日起计算',
      },
      pay: (answer, close) => (answer.pay === 1 ? this.#payThroughChannel(pack, answer, close) : this.#payWithCoins(pack, answer, close)),
    });
    if (!answer) this.paying.set(false);
  });

  async #load(): Promise<{ rows: VipPackage[]; hasNext: false }> {
    const answer = await this.#vip.getVipConfigInfo(VIP_ON_SALE);
    if (!answer.isSuccess || !answer.configs?.length) throw answer;
    if (answer.vipInfo) this.#root.saveVipInfo(answer.vipInfo);
    this.#record = answer.vipInfo ?? {};
    this.ableBalance.set(answer.balance ?? 0);
    this.#payType.set(answer.payType ?? this.#payType());
    this.#maxChargeAmount = answer.alipayMaxAmount ?? 0;
    const rows = packagesFor(answer);
    const chosen = rows.find(({ id }) => id === this.selectedVip()?.id);
    this.selectedVip.set(chosen ?? rows.filter(pack => pack.featuresDo?.selected).at(-1) ?? rows[0]);
    return { rows, hasNext: false };
  }

  protected reload(): Promise<void> {
    return this.list.first().catch((error: unknown) => this.#tell(error));
  }

  async #payThroughChannel(pack: VipPackage, { chargeWayIndex, offerId }: CoinPayAnswer & { pay: 1 }, close: () => void): Promise<void> {
    if (this.#maxChargeAmount && pack.price > this.#maxChargeAmount) {
      void this.alertService.msg('超过最大支付金额');
      return;
    }
    const order = () => this.#vip.buyWipWithalipayCharge(pack.id, chargeWayIndex, undefined, offerId);
    const left = this.#left.signal;
    try {
      const { status } = await this.#payFlow.throughChannel(this.#goods(), {
        chargeWayIndex,
        order,
        cacheSuffix: pack.id,
        ordered: close,
        left,
      });
      if (status === PayStatus.success) await this.#chargeSuccess();
      else this.paying.set(false);
      if (status === PayStatus.error) void this.alertService.msg('购买会员失败!');
    } catch (error) {
      this.#tell(error);
    }
  }

  async #payWithCoins(pack: VipPackage, { offerId }: CoinPayAnswer, close: () => void): Promise<void> {
    try {
      await this.#payFlow.fromWallet(this.#goods(), async () => {
        if (isRefused(await this.#vip.buyWipWithGildoCharge(pack.id, offerId))) throw { errorCode: 'refused', errorMsg: '购买会员失败!' };
        return undefined;
      });
      close();
      void this.#chargeSuccess();
    } catch (error) {
      if ((error as ApiError).errorCode === TOO_FEW_COINS) {
        close();
        this.paying.set(false);
        void this.#offerCoins();
      } else this.#tell(error);
    }
  }

  /** In a browser the payment page takes the place of the app, which starts anew afterwards. */
  async #findPaidOrder(): Promise<void> {
    for (const { id } of this.list.rows()) {
      if (this.#left.signal.aborted || this.buy.busy()) return;
      const order = await this.#payFlow.checkOrder(id, this.#goods());
      if (order?.status === PayStatus.success) return this.#chargeSuccess((this.#record.orderCount ?? 0) < 2);
    }
  }

  /** A member may buy again: then there is one more order, or a later end. */
  #goods(): Goods {
    const { orderCount = 0, endTime = 0 } = this.#record;
    return {
      name: 'membership',
      isBought: async () => {
        const { data } = accepted(await this.#vip.getVipDetail());
        return (data?.orderCount ?? 0) > orderCount || (data?.endTime ?? 0) > endTime;
      },
    };
  }

  async #offerCoins(): Promise<void> {
    const wanted = await this.alertService.confirm2('本次订单因余额不足支付失败，请先购买金币', '购买金币', '放弃').catch(() => undefined);
    if (wanted) await this.nav.push('ChargePage');
  }

  /** `isFirst`: the record already tells of this purchase, and of no other. */
  async #chargeSuccess(isFirst = false): Promise<void> {
    const refresh = (): void => void this.#vip.refreshVipInfo().catch((error: unknown) => console.error(error));
    setTimeout(refresh, 1000);
    await wait(100);
    // Its words go by the membership before this purchase.
    const read = this.#confirm.confirmWhenBuyVip(VIP_ON_SALE, false, isFirst ? { level: 0, endTime: 0 } : undefined);
    this.#events.publish('buyVipSuccess');
    refresh();
    await read;
    void this.reload();
    this.done();
  }

  #tell(error: unknown): void {
    // The login popup speaks for itself.
    void tellFailure(this.alertService, error);
  }
}

/** With the first-purchase discount, for whom it is meant. */
export function packagesFor({ configs = [], isDiscount, vipInfo }: VipPriceConfig): VipPackage[] {
  // One whose price didn't come can't be sold.
  const onSale = configs.filter(({ price }) => price > 0);
  if (!isDiscount && vipInfo) return onSale;
  return onSale.map(pack => {
    const { firstDiscount, discount } = pack.featuresDo ?? {};
    if (!firstDiscount || !discount) return pack;
    const price = toCents((pack.price * discount) / 10);
    return { ...pack, price, cornerMark: `${discount}折`, shortDesc: `原价${pack.price}元`, isDiscount: true };
  });
}
