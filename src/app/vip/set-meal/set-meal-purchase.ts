import { DestroyRef, inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { accepted } from '@app/core/http/answers';
import type { ApiError } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { type Markup, markup, popupMarkup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { type Goods, openCoinPayConfirm, PayFlow, PayService, PayStatus } from '@app/wallet';

import { VipLevel } from '../vip-level';
import { VipService } from '../vip-service';
import { SetMealService } from './set-meal-service';
import { scopeDesc, type SetMeal, type SetMealCountAnswer, type SetMealScope } from './set-meal-types';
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
  readonly #login = inject(LoginCache);
  readonly #config = inject(AppConfig);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #isHere = this.#nav.onThisPage();
  readonly #left = new AbortController();
  #isFirstClick = true;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#left.abort());
  }

  readonly getSetMeal = oneAtATime(async (meal: SetMeal, scope: SetMealScope) => {
    if (this.#login.checkAndToLogin()) return;
    if (this.#config.showVip && this.#isFirstClick && meal.lookCount === SMALL_PACKAGE && scope === 1) {
      this.#isFirstClick = false;
      return this.#remindOfVip();
    }
    try {
      const expertId = meal.pkgExpertType === ONE_EXPERT ? meal.pkgExpertId : undefined;
      const count = accepted(await this.#service.getSetMealCount(expertId));
      const balance = count.balance ?? 0;
      const left = viewsLeft(count, scope);
      const goods = {
        // Who has been told what is left and wants more buys another thing.
        name: `views ${scope} ${expertId ?? ''} beyond ${left}`,
        isBought: async () => viewsLeft(accepted(await this.#service.getSetMealCount(expertId)), scope) > left,
      };
      const canPay = balance >= meal.discountAmount || (await this.#hasChannel());
      if (!this.#isHere()) return;
      if (!canPay) await this.#failTip(meal.discountAmount, balance);
      else if (left === 0 || (await this.#hasCountWarning(scope, left))) await this.#openPayPanel(meal, scope, balance, goods);
    } catch (error) {
      void tellFailure(this.#alert, error, undefined, '网络异常!');
    }
  });

  async #openPayPanel(meal: SetMeal, scope: SetMealScope, ableBalance: number, goods: Goods): Promise<void> {
    await openCoinPayConfirm(this.#alert, {
      page: 'setMeal',
      pageType: 3,
      price: meal.discountAmount,
      ableBalance,
      goods: { unit: '金币', text: `订购${meal.name}`, note: `提示：本套餐自订购之日起${getExpireTime(meal)}内有效` },
      pay: (answer, close) =>
        answer.pay === 1
          ? this.#directlyPay(goods, meal, scope, answer.chargeWayIndex, close)
          : this.#payWithCoins(goods, meal, scope, close),
    });
  }

  async #payWithCoins(goods: Goods, { id }: SetMeal, scope: SetMealScope, close: () => void): Promise<void> {
    try {
      await this.#payFlow.fromWallet(goods, async () => accepted(await this.#service.paySetMeal(id), '购买失败,请重试!'));
      close();
      void this.#successTip(scope);
    } catch (error) {
      const { errorCode, amount = 0, balance } = error as ApiError & { amount?: number; balance?: number };
      if (errorCode.trim() === TOO_FEW_COINS) {
        close();
        void this.#failTip(amount, balance);
      } else void tellFailure(this.#alert, error, undefined, '网络异常!');
    }
  }

  async #directlyPay(goods: Goods, { id }: SetMeal, scope: SetMealScope, chargeWayIndex: number, ordered: () => void): Promise<void> {
    const order = () => this.#service.preDualSetMealPay(chargeWayIndex, id, location.href);
    try {
      const { status, msg } = await this.#payFlow.throughChannel(goods, { chargeWayIndex, order, ordered, left: this.#left.signal });
      if (status === PayStatus.success) void this.#successTip(scope);
      // A web payment that isn't known yet: nothing is certain, so nothing is said.
      else if (status !== PayStatus.redirect && status !== PayStatus.pending) void this.#alert.msg(msg || '支付失败');
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  }

  async #hasChannel(): Promise<boolean> {
    const answer = await this.#pay.queryPayConfig('setMeal').catch(() => undefined);
    return !!answer?.isSuccess && !!answer.list?.length;
  }

  async #remindOfVip(): Promise<void> {
    const offer = await this.#vip.getVipWealConfig(VipLevel.red_vip.index).catch(() => undefined);
    const page = offer?.isSuccess && this.#isHere() ? await openVipReminder(this.#alert, offer) : undefined;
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

const viewsLeft = ({ jcResult, sfcResult }: SetMealCountAnswer, scope: SetMealScope): number =>
  (scope === 1 ? jcResult : sfcResult)?.sum ?? 0;

export const getExpireTime = ({ expireDays }: Pick<SetMeal, 'expireDays'>): string =>
  expireDays > 30 ? `${Math.floor(expireDays / 30)}个月` : `${expireDays}天`;
