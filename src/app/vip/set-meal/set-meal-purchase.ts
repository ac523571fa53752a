import { DestroyRef, inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { VipLevel } from '@app/core/constants/vip';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { type Markup, markup, popupMarkup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { type CoinPayAnswer, CouponService, openCoinPayConfirm, PayFlow, PayService, PayStatus } from '@app/wallet';

import { VipService } from '../vip-service';
import { SetMealService } from './set-meal-service';
import { scopeDesc, type SetMeal, type SetMealScope } from './set-meal-types';
import { openVipReminder } from './vip-reminder';

const TOO_FEW_COINS = 'wallet.not.enough';
const ONE_EXPERT = 2;
/** Who buys so few at once is told of the membership first. */
const SMALL_PACKAGE = 3;

/** Buys an expert package. Lives as long as the page that sells them. */
@Injectable()
export class SetMealPurchase {
  readonly #service = inject(SetMealService);
  readonly #vip = inject(VipService);
  readonly #pay = inject(PayService);
  readonly #payFlow = inject(PayFlow);
  readonly #coupons = inject(CouponService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #config = inject(AppConfig);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #left = new AbortController();
  #isFirstClick = true;
  #paying = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#left.abort());
  }

  /** Also when the panel was closed while its payment was on the way. */
  get busy(): boolean {
    return this.getSetMeal.busy() || this.#paying;
  }

  readonly getSetMeal = oneAtATime(async (meal: SetMeal, scope: SetMealScope) => {
    if (this.#login.checkAndToLogin()) return;
    if (this.#config.showVip && this.#isFirstClick && meal.lookCount === SMALL_PACKAGE && scope === 1) {
      this.#isFirstClick = false;
      return this.#remindOfVip();
    }
    try {
      const count = await this.#service.getSetMealCount(meal.pkgExpertType === ONE_EXPERT ? meal.pkgExpertId : undefined);
      const balance = count.balance ?? 0;
      const left = (scope === 1 ? count.jcResult : count.sfcResult)?.sum ?? 0;
      if (balance < meal.discountAmount && !(await this.#hasChannel())) await this.#failTip(meal.discountAmount, balance);
      else if (left === 0 || (await this.#hasCountWarning(scope, left))) await this.#openPayPanel(meal, scope, balance);
    } catch (error) {
      void tellFailure(this.#alert, error, undefined, '网络异常!');
    }
  });

  async #openPayPanel(meal: SetMeal, scope: SetMealScope, ableBalance: number): Promise<void> {
    await openCoinPayConfirm(this.#alert, {
      page: 'setMeal',
      pageType: 3,
      price: meal.discountAmount,
      ableBalance,
      goods: { unit: '金币', text: `订购${meal.name}`, note: `提示：本套餐自订购之日起${getExpireTime(meal)}内有效` },
      pay: async answer => {
        this.#paying = true;
        try {
          return await (answer.pay === 1 ? this.#directlyPay(meal, scope, answer) : this.#payWithCoins(meal, scope));
        } finally {
          this.#paying = false;
        }
      },
    });
  }

  async #payWithCoins({ id }: SetMeal, scope: SetMealScope): Promise<boolean> {
    try {
      const { isSuccess, errorCode, balance, amount, msg } = await this.#service.paySetMeal(id);
      if (isSuccess) this.#bought(scope);
      else if (errorCode?.trim() === TOO_FEW_COINS) void this.#failTip(amount ?? 0, balance);
      else {
        void this.#alert.msg(msg || '购买失败,请重试!');
        return false;
      }
      return true;
    } catch (error) {
      void tellFailure(this.#alert, error, undefined, '网络异常!');
      return false;
    }
  }

  /** True once the order stands: the panel closes, and the channel takes over. */
  async #directlyPay({ id }: SetMeal, scope: SetMealScope, { chargeWayIndex }: CoinPayAnswer): Promise<boolean> {
    try {
      if (chargeWayIndex === undefined) throw undefined;
      const order = await this.#service.preDualSetMealPay(chargeWayIndex, id, location.href);
      if (!order.isSuccess || order.key === undefined) throw order;
      void this.#follow({ chargeWayIndex, key: order.key, orderId: order.id, cacheSuffix: order.id }, scope);
      return true;
    } catch (error) {
      void tellFailure(this.#alert, error);
      return false;
    }
  }

  async #follow(order: Parameters<PayFlow['pay']>[0], scope: SetMealScope): Promise<void> {
    const { status, msg } = await this.#payFlow.pay(order, this.#left.signal);
    if (status === PayStatus.success) this.#bought(scope);
    // A web payment that isn't known yet: nothing is certain, so nothing is said.
    else if (status !== PayStatus.redirect && status !== PayStatus.pending) void this.#alert.msg(msg || '支付失败');
  }

  #bought(scope: SetMealScope): void {
    this.#root.setUserInfoNeedUpdate();
    this.#coupons.refreshCouponList().catch(() => undefined);
    void this.#successTip(scope);
  }

  async #hasChannel(): Promise<boolean> {
    const answer = await this.#pay.queryPayConfig('setMeal').catch(() => undefined);
    return !!answer?.isSuccess && !!answer.list?.length;
  }

  async #remindOfVip(): Promise<void> {
    const offer = await this.#vip.getVipWealConfig(VipLevel.red_vip.index).catch(() => undefined);
    const page = offer?.isSuccess ? await openVipReminder(this.#alert, offer) : undefined;
    if (page) await this.#nav.push(page, { type: 3 });
  }

  async #failTip(price: number, balance?: number): Promise<void> {
    const coins = balance ? markup`<p>您账户余额：${balance}金币</p>` : undefined;
    const body = markup`<p>订购套餐需：${price}金币</p>${coins}<p>金币余额不足，请先购买金币</p>`;
    if (await this.#ask(body, '取消', '去买金币')) await this.#nav.push('ChargePage');
  }

  #hasCountWarning(scope: SetMealScope, count: number): Promise<boolean> {
    const body = markup`<p>您订购的${scopeDesc(scope)}专家套餐，<br>还可查看${count}次专家解读</p><p>是否需要继续订购？</p>`;
    return this.#ask(body, '取消', '继续订购');
  }

  async #successTip(scope: SetMealScope): Promise<void> {
    const body = markup`<p>恭喜您订购专家套餐成功</p><p>赶紧去看专家解读吧</p>`;
    if (await this.#ask(body, '我知道了', '去看解读')) await this.#nav.push('JieduListPage', { type: scope === 2 ? 3 : 0 });
  }

  async #ask(body: Markup, no: string, yes: string): Promise<boolean> {
    const buttons = [
      { text: no, answer: 'close' },
      { text: yes, answer: 'submit', main: true },
    ];
    return (await this.#alert.show(popupMarkup({ body, buttons })))?.type === 'submit';
  }
}

export const getExpireTime = ({ expireDays }: Pick<SetMeal, 'expireDays'>): string =>
  expireDays > 30 ? `${Math.floor(expireDays / 30)}个月` : `${expireDays}天`;
