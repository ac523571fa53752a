/*
 * Takes a tap on a package through its checks to the cashier. A tap passes the login, a search for
 * an earlier purchase, the membership reminder, the count of views left and the means to pay, in
 * that order, and may end at any of them. The requests take time, so the tap remembers at its
 * start which page it was on and how many dialogs had been opened, and gives up if either has
 * changed. Both the search and the sale describe the goods through `#sale`, with or without a
 * concrete package.
 */
import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { accepted } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Cashier, type Paid, PayService, type Sale } from '@app/wallet';

import { VipLevel } from '../vip-level';
import { VipService } from '../vip-service';
import { SetMealService } from './set-meal-service';
import { setMealWare } from './set-meal-ware';
import { scopeDesc, type SetMeal, type SetMealCountAnswer, type SetMealScope } from './set-meal-types';
import { openVipReminder } from './vip-reminder';

const ONE_EXPERT = 2;
/** Who buys so few at once is told of the membership first. */
const SMALL_PACKAGE = 3;

/** Buys an expert package. Lives as long as the page that sells them. */
@Injectable()
export class SetMealPurchase {
  readonly #service = inject(SetMealService);
  readonly #vip = inject(VipService);
  readonly #pay = inject(PayService);
  readonly #users = inject(UserCenterService);
  readonly #cashier = inject(Cashier);
  readonly #login = inject(LoginCache);
  readonly #config = inject(AppConfig);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  /**
   * Belongs to the instance, so the reminder can return when the page is opened anew.
   */
  #isFirstClick = true;

  constructor() {
    // No package is chosen yet, so these sales carry id 0 and price 0. They serve to recognise a
    // purchase of either scope, not to make one.
    for (const scope of [1, 2] as const) this.#cashier.watch(() => this.#sale(scope));
  }

  /** `renew` loads the packages on sale again: a price has changed. */
  readonly getSetMeal = oneAtATime(async (meal: SetMeal, scope: SetMealScope, renew: () => unknown) => {
    if (this.#login.checkAndToLogin()) return;
    // Must be read before the first `await`; read later, it would already include a dialog that
    // came up in between.
    const { opened } = this.#alert;
    const isHere = this.#nav.onThisPage();
    // Nothing is asked above the news of an earlier payment either.
    const isStill = (): boolean => isHere() && opened === this.#alert.opened;
    // A package whose answer got lost: asked whether he wants more, he would pay for it once more.
    if (await this.#cashier.find(this.#sale(scope))) return;
    if (this.#config.showVip && this.#isFirstClick && meal.lookCount === SMALL_PACKAGE && scope === 1) {
      // Cleared before the request, so a reminder that fails to load uses up the first tap too and
      // can't block the purchase for good.
      this.#isFirstClick = false;
      return this.#remindOfVip(isStill);
    }
    try {
      // Any other type asks for the count without an expert, even if the package carries an id.
      const expertId = meal.pkgExpertType === ONE_EXPERT ? meal.pkgExpertId : undefined;
      const count = accepted(await this.#service.getSetMealCount(expertId));
      const { balance = 0 } = count;
      const left = viewsLeft(count, scope);
      // Channels are queried just when the coins fall short: 100 coins for a price of 100 skip the
      // request, 99 cause it.
      const canPay = balance >= meal.discountAmount || (await this.#hasChannel());
      // Stands after the last request and before the first thing shown, so that neither offer nor
      // question lands on another page or dialog.
      if (!isStill()) return;
      // Replaces the empty `renew` of `#sale`. A payment result is handed straight back; without
      // one the packages are loaded again.
      const sale = { ...this.#sale(scope, meal), renew: (paid?: Paid) => paid ?? renew() };
      if (!canPay) {
        await this.#cashier.offerCoins(sale, meal.discountAmount, balance);
        return;
      }
      if (left > 0 && !(await this.#hasCountWarning(scope, left))) return;
      await this.#cashier.sell(sale, {
        text: `订购${meal.name}`,
        note: `提示：本套餐自订购之日起${getExpireTime(meal)}内有效`,
        // Hands over the balance fetched for this tap, without another request.
        purse: () => Promise.resolve({ gildo: balance }),
      });
    } catch (error) {
      void tellFailure(this.#alert, error, undefined, '网络异常!');
    }
  });

  #sale(scope: SetMealScope, meal?: SetMeal): Sale {
    return {
      ...setMealWare(this.#service, this.#users, scope, meal),
      sold: 'setMeal',
      renew: () => undefined,
      screen: () => this.#successTip(scope),
    };
  }

  /**
   * A failed query counts as no channel, so a user short of coins is offered coins instead of an
   * error.
   */
  async #hasChannel(): Promise<boolean> {
    const answer = await this.#pay.queryPayConfig('setMeal').catch(() => undefined);
    return !!answer?.isSuccess && !!answer.list?.length;
  }

  /**
   * A failed request ends the tap silently. The offer is loaded over the network, so `isStill` is
   * asked again before the sheet opens; a sheet closed without a choice leads nowhere.
   */
  async #remindOfVip(isStill: () => boolean): Promise<void> {
    const offer = await this.#vip.getVipWealConfig(VipLevel.red_vip.index).catch(() => undefined);
    const page = offer?.isSuccess && isStill() ? await openVipReminder(this.#alert, offer) : undefined;
    if (page) await this.#nav.push(page, { type: 3 });
  }

  #hasCountWarning(scope: SetMealScope, count: number): Promise<boolean> {
    return this.#alert.ask(`您订购的${scopeDesc(scope)}专家套餐，\n还可查看${count}次专家解读\n是否需要继续订购？`, '继续订购');
  }

  async #successTip(scope: SetMealScope): Promise<void> {
    const wants = await this.#alert.ask('恭喜您订购专家套餐成功\n赶紧去看专家解读吧', '去看解读', '我知道了');
    if (wants) await this.#nav.push('JieduListPage', { type: scope === 2 ? 3 : 0 });
  }
}

/**
 * A missing result counts as 0 views, and then no question is asked.
 */
const viewsLeft = ({ jcResult, sfcResult }: SetMealCountAnswer, scope: SetMealScope): number =>
  (scope === 1 ? jcResult : sfcResult)?.sum ?? 0;

/**
 * Months are whole blocks of 30 days, rounded down: 59 days read as "1个月", 30 still as "30天".
 */
export const getExpireTime = ({ expireDays }: Pick<SetMeal, 'expireDays'>): string =>
  expireDays > 30 ? `${Math.floor(expireDays / 30)}个月` : `${expireDays}天`;
