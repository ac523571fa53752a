/*
 * Sells coins on one page that switches between a form, a success view and a failure view through
 * `state`. `refresh` loads packages, limits and cards into the shared `ChargeForm`, then fetches
 * the channels in the background. A tap on pay goes through `chargeMoney`, which checks the input,
 * to `#order`, which hands a `Sale` to the cashier; the cashier reports the end back through
 * `#show`. Trips to the login popup and the real-name page are remembered in flags that
 * `ionViewWillEnter` reads when the page comes back into view.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AppConfig } from '@app/core/config/app-config';
import { promotionDefaults } from '@app/core/config/promotion';
import { isLoggedOut } from '@app/core/http/api-error';
import { isYes } from '@app/core/http/typed-fields';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { untilShown } from '@app/core/screens/until-shown';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StorageService } from '@app/core/storage/storage-service';
import { BottomProtocolComponent, ProtocolAgreement } from '@app/service_center';
import { openContactPopup } from '@app/ui/float-ad/contact-popup';
import { Icon } from '@app/ui/icon/icon';
import { ListState } from '@app/ui/lists/list-state';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { CouponConfirmComponent } from '../coupons/coupon-confirm';
import { COUPON_TYPE, type CouponSelection, couponText } from '../coupons/coupon-types';
import type { ChargeInfo } from '../money-types';
import { Cashier } from '../payments/cashier';
import { PayPlatform, PayStatus } from '../payments/payment-types';
import type { End } from '../payments/purchase';
import type { Sale } from '../payments/sale';
import { MoneyResult } from '../results/money-result';
import { UserMoneyService } from '../user-money-service';
import { openBankCards } from './bank-cards-sheet';
import { ChargeChannels } from './charge-channels';
import { ChargeForm } from './charge-form';
import { COINS, coinsWare, latestCoins } from './coins-ware';

const BAR_TEXTS = { 1: '购买金币', 2: '购买成功', 3: '购买失败' } as const;

/** Buying coins: a package, a channel, a coupon, and what came of it. */
@Component({
  selector: 'page-charge',
  imports: [
    BottomProtocolComponent,
    ChargeChannels,
    CouponConfirmComponent,
    Icon,
    IonContent,
    IonHeader,
    ListState,
    MoneyResult,
    NavPushDirective,
    PageBar,
    RfcDirective,
  ],
  templateUrl: './charge-page.html',
  styleUrl: './charge-page.css',
})
export class ChargePage {
  readonly #money = inject(UserMoneyService);
  readonly #cashier = inject(Cashier);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #router = inject(PagerRouter);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);
  readonly #config = inject(AppConfig);

  /**
   * Also handed to the bank card sheet, which writes to it while it is open.
   */
  protected readonly form = new ChargeForm();
  /** 1 the form, 2 paid, 3 failed. */
  protected readonly state = signal<1 | 2 | 3>(1);
  protected readonly barText = computed(() => BAR_TEXTS[this.state()]);
  protected readonly bought = signal(0);
  protected readonly banner = signal<ChargeInfo['clientFunctionRecord']>(undefined);
  /**
   * Counts as empty until a choice is made, so the coupon row stays hidden at first unless the
   * configuration asks for it.
   */
  protected readonly choice = signal<CouponSelection>({ empty: true, type: 1 });
  protected readonly couponMsg = computed(() => couponMsg(this.choice()));
  protected readonly protoCon = new ProtocolAgreement();
  protected readonly contact = promotionDefaults;
  protected readonly showVipService = this.#config.isIOS && this.#config.channel('vipContact');
  protected readonly showCoupon = computed(() => !!this.form.amount() && (this.#config.showCoupon || !this.choice().empty));
  protected readonly picker = viewChild(CouponConfirmComponent);

  /**
   * Undefined while a request runs, then true or false for how it ended.
   */
  readonly #loaded = signal<boolean | undefined>(undefined);
  protected readonly packages = {
    state: computed(() => {
      // Packages already loaded win over the request's state: a reload, even a failed one, doesn't
      // take them off the screen.
      if (this.form.moneyModels().length > 0) return 'rows';
      return this.#loaded() === undefined ? 'waiting' : this.#loaded() ? 'empty' : 'failed';
    }),
    refresh: () => this.refresh(),
  };

  /** Who has tapped pay leaves without a question, also when the payment page took the place of the app. */
  #isClick = this.#cashier.forget(COINS);
  /**
   * The login popup has been opened from here once. Entering again still logged out then leaves
   * the page instead of opening the popup a second time.
   */
  #loginFlag = false;
  /**
   * The user was sent to the real-name page, and the server hasn't confirmed his name yet.
   */
  #verifying = false;

  constructor() {
    if (this.#login.isLogin()) void this.refresh();
    // Who closes the login popup finds the way back to it.
    else this.#loaded.set(false);
    forEachUser(() => this.#login.isLogin() && this.refresh(), { forget: () => this.form.forgetCards() });
  }

  /**
   * Ionic calls this each time the page comes into view, so it handles the first opening as well
   * as the return from the login and the real-name page.
   */
  ionViewWillEnter(): void {
    if (!this.#login.isLogin()) {
      if (this.#loginFlag) void this.#nav.pop();
      else this.#login.goLoginPage();
      this.#loginFlag = true;
      return;
    }
    if (this.#verifying) void untilShown(() => this.#readRealName());
  }

  /**
   * Back to the form, so that a result view isn't met again on the next visit.
   */
  ionViewWillLeave(): void {
    this.state.set(1);
    // Coins may have come in through a payment page.
    this.#root.setUserInfoNeedUpdate();
  }

  async refresh(): Promise<void> {
    void this.#alert.loading(5000);
    this.picker()?.refreshList();
    this.#loaded.set(undefined);
    try {
      const info = await this.#money.queryChargeInfo();
      this.form.take(info);
      this.banner.set(info.clientFunctionRecord);
      this.#loaded.set(true);
      // Not awaited: the packages show without the channels. If this request fails, `chargeMoney`
      // tries it again.
      void this.#loadChannels();
    } catch (error) {
      this.#loaded.set(false);
      // A lapsed login gets no message of its own here, though the list still shows as failed.
      if (!isLoggedOut(error)) void this.#alert.msg('获取数据异常，请稍后重试');
    } finally {
      this.#alert.hideLoading();
    }
  }

  /**
   * A bank card needs a verified name, so without one the channel chosen before stays selected.
   */
  protected openInputMoney(platform: number): void {
    if (platform === PayPlatform.bankCard && !this.form.existRealName()) void this.#askForRealName();
    else this.form.chargeType.set(platform);
  }

  protected async manageCards(): Promise<void> {
    const choice = await openBankCards(this.#alert, this.form);
    if (!choice) return;
    this.form.chargeType.set(PayPlatform.bankCard);
    // For a typed number `choice.card` is undefined. That clears the saved card on purpose:
    // `chargeMoney` prefers a saved card's number to the typed one.
    this.form.chargeModel.set(choice.card);
  }

  protected openContact(): void {
    void openContactPopup(this.#alert, 'VIP客服');
  }

  protected openBanner({ redirectType, inner, responseRecommend }: NonNullable<ChargeInfo['clientFunctionRecord']>): void {
    this.#router.stateGo(redirectType, inner, responseRecommend);
  }

  protected selectOtherType(): void {
    this.state.set(1);
  }

  /**
   * Asks before leaving only from the form and only if pay hasn't been tapped. Closing the
   * question rejects, which counts as staying.
   */
  protected async modelBack(): Promise<void> {
    if (!this.#isClick && this.state() === 1) {
      const leave = await this.#alert.confirm('您确认要放弃充值吗?', '残忍放弃', '再想一下').catch(() => undefined);
      if (!leave) return;
      this.#isClick = true;
    }
    await this.#nav.pop();
  }

  /**
   * The checks run from the agreement to the channel, and the first that fails ends the tap with
   * its message or question. `#order` is reached with an amount, a channel index and, for bank
   * cards, a usable card and a verified name.
   */
  protected readonly chargeMoney = oneAtATime(async () => {
    const { form } = this;
    if (!this.protoCon.agree) {
      this.picker()?.hideConfirm();
      this.protoCon.toShowTip();
      return;
    }
    // Set after the agreement check: a tap that merely brought up the agreement's tip still gets
    // the question on leaving.
    this.#isClick = true;
    const byCard = form.chargeType() === PayPlatform.bankCard;
    const way = form.chargeTypeList().find(({ payPlatform }) => payPlatform === form.chargeType())?.memberChargeWayGroup;
    if (!form.amount()) void this.#alert.msg('请选择金额');
    else if (!form.chargeTypeList().length) {
      // They got lost when the page opened.
      await this.#loadChannels();
      // Even when the channels have now arrived, the user sees which one is selected and taps pay
      // again.
      void this.#alert.msg('请选择充值方式');
    } else if (byCard && !form.hasCard()) void this.#alert.msg('请填写正确的银行卡号');
    else if (byCard && !form.existRealName()) await this.#askForRealName();
    else if (!way) void this.#alert.msg('充值方式异常');
    else if (!way.chargeWayIndex) void this.#alert.msg('充值方式不支持');
    else await this.#order(way.chargeWayIndex, byCard ? (form.chargeModel()?.bankCard ?? form.bankCard()) : undefined);
  });

  async #order(chargeWayIndex: number, bankCard: string | undefined): Promise<void> {
    const coins = this.form.moneyModel();
    if (!coins) return;
    // `amount` is the price and `number` the coins received. The order's own `amount` takes the
    // coins: a package of 110 coins for 100 sends 110 there, while the cashier gets 100 as
    // `price`.
    const { id: productId, number, amount: price } = coins;
    const order = { chargeWayIndex, productId, amount: number, bankCard, amountType: 1, chargeCouponId: this.choice().coupon?.id } as const;
    const sale: Sale = {
      ...coinsWare(this.#money, coins, order),
      sold: 'coins',
      // After a payment just the coupons are loaded again; otherwise the whole form is, which
      // keeps the chosen package if it is still on sale.
      renew: paid => (paid ? this.picker()?.refreshList() : this.refresh()),
      screen: (end, { isHere }) => this.#show(end, number, isHere),
    };
    await this.#cashier.pay(sale, { price, chargeWayIndex });
    // Runs once the cashier is done, whether or not the coins were paid for, since the coupon may
    // have been used.
    this.picker()?.hideConfirm();
    this.picker()?.refreshList();
  }

  /**
   * Turns the end of a payment into a view or a message. `isHere` tells whether the user is still
   * on this page; ends other than paid and refused change nothing.
   */
  async #show(end: End, number: number, isHere: () => boolean): Promise<void> {
    if (end.is === 'paid') {
      // Stored before the early return below, so that a payment reported by the payment page
      // records it too.
      this.#storage.set(ProtocolAgreement.CACHE_KEY.JINBI, '1');
      // The payment page has said so.
      if (end.onPage) return;
      // An earlier payment arrived, maybe for another package: nothing was paid for this one.
      const earlier = end.when === 'later' ? await latestCoins(this.#money).catch(() => undefined) : undefined;
      if (!isHere()) void this.#alert.msg('恭喜您购买金币成功');
      // If an earlier payment of 50 coins arrives while a package of 110 is chosen, the latest
      // record makes this 50; when that record can't be read, it is 110.
      this.bought.set(earlier?.happenAmount ?? number);
      // Whoever has gone elsewhere got the message instead, and finds the form on coming back.
      this.state.set(isHere() ? 2 : 1);
    } else if (end.is === 'refused' && end.status === PayStatus.noSupport) {
      const question = { msg: end.error.errorMsg, close: '换银行卡', submit: '换支付方式' };
      // Either button just closes the question. The failure view isn't shown, so the form remains
      // for choosing another card or channel.
      this.#alert.alert(question).catch(() => undefined);
    } else if (end.is === 'refused') {
      void this.#alert.msg(end.error.errorMsg);
      this.state.set(3);
    }
  }

  /**
   * Fails silently and leaves the earlier channels in place.
   */
  async #loadChannels(): Promise<void> {
    const answer = await this.#money.queryChargeType().catch(() => undefined);
    if (answer?.success === true) this.form.takeChannels(answer.list ?? []);
  }

  async #askForRealName(): Promise<void> {
    const question = { msg: '为了您的资金安全，银行卡购买金币前须实名认证', close: '取消', submit: '去认证' };
    if (
      !(await this.#alert.alert(question).then(
        () => true,
        () => false,
      ))
    )
      return;
    // Set before the push, because `ionViewWillEnter` reads it on the way back.
    this.#verifying = true;
    await this.#nav.push('UserInfoCompletePage');
  }

  /**
   * Reads the name's state alone and leaves packages, cards and channel untouched. `#verifying`
   * stays set until the server confirms, so an unfinished verification or a failed request is
   * looked at again on the next entry.
   */
  async #readRealName(): Promise<void> {
    const { existRealName } = await this.#money.queryChargeInfo();
    this.form.existRealName.set(isYes(existRealName));
    this.#verifying = !this.form.existRealName();
  }
}

function couponMsg({ empty, coupon }: CouponSelection): string {
  if (empty) return '无可用优惠劵';
  // A coupon with `useCondition` 100 reads "满100金币可用"; a missing condition shows as 0. Other
  // kinds, and no coupon chosen, are left to `couponText`.
  return coupon?.couponType === COUPON_TYPE.man_jian_quan.index ? `满${coupon.useCondition ?? 0}金币可用` : couponText(coupon);
}
