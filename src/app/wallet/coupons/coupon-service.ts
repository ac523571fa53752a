import { inject, Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';

import { AppConfig } from '@app/core/config/app-config';
import { DAY } from '@app/core/dates/spans';
import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { withTypes } from '@app/core/http/typed-fields';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';

import { COUPON_FIELDS, COUPON_TYPE, type CouponInfo, type CouponPrice, priceWithCoupon, toCents } from './coupon-types';

export interface CouponLists extends ApiAnswer {
  list?: CouponInfo[];
  ableList?: CouponInfo[];
  disableList?: CouponInfo[];
}

/** What is left of the user's expert packages, and his discount cards. */
export interface SetMealCount {
  jcResult?: { sum?: number };
  sfcResult?: { sum?: number };
  discountCardNum?: number;
  discountCardWorth?: number;
}

const SOON_MS = 3 * DAY;
/** Experts of this level sell what packages pay for. */
const PACKAGE_LEVEL = 4;
const FULL_PRICE = 10;
const CONFIRM_KEY = 'new_coupon_confirm';
const MARK_KEY = 'new_coupon_mark';

export const endsSoon = ({ validEndTime }: CouponInfo): boolean => validEndTime < Date.now() + SOON_MS;

/** What the logged-in user can pay less with. Prices are worked out at once, from what was loaded last. */
@Injectable({ providedIn: 'root' })
export class CouponService {
  readonly #http = inject(AppHttp);
  readonly #config = inject(AppConfig);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  /** The usable spending coupons, the best first. */
  couponList: CouponInfo[] = [];
  /** Uses left of packages for football and basketball, and for the fourteen matches. */
  setMealCount = 0;
  countOfOldjc = 0;
  discountCardCount = 0;
  /** In tenths of the price. */
  discountCardWorth = FULL_PRICE;
  /** Prices after coupons are for users whom the server rates as low spenders. */
  isLowConsume = false;

  /** Fires after each refresh: pages that show prices work them out anew. */
  readonly couponListRefreshSubject = new Subject<void>();
  readonly #expiredCouponCount = signal(0);
  readonly #newMarkCount = signal(0);

  constructor() {
    this.#login.loginSuccessWatcher.subscribe(() => void this.#checkIsLowConsume());
    this.#login.logoutSuccessWatcher.subscribe(() => {
      this.isLowConsume = false;
      this.refreshCouponList().catch(() => undefined);
      this.#newMarkCount.set(0);
    });
    // This service loads on first use, which may be later than the login.
    if (this.#login.loggedInNow) void this.#checkIsLowConsume();
  }

  /** Coupons that end within three days. */
  get expiredCouponCount(): number {
    return this.#expiredCouponCount();
  }
  /** Coupons that came since the user last looked at the list of them. */
  get newMarkCount(): number {
    return this.#newMarkCount();
  }

  getPriceAfterUseCoupon(
    expertId: number | string | undefined,
    price: number,
    expertLevel?: number | string,
    sellType?: number | string,
    _gameId?: number | string,
    coupons?: CouponInfo[],
  ): CouponPrice {
    if (!this.isLowConsume) return { priceType: 0, price };
    if (Number(expertLevel) === PACKAGE_LEVEL) {
      if (this.setMealCount && Number(sellType) === 1) return { priceType: 1, price: 0 };
      if (this.countOfOldjc && Number(sellType) === 2) return { priceType: 1, price: 0 };
    }
    const [best] = coupons ?? this.couponList.filter(coupon => !coupon.category && this.checkCoupon(coupon, expertId, price, expertLevel));
    if (best?.couponType === COUPON_TYPE.all_free.index) return { priceType: 2, price: 0 };
    // A card is used before any coupon that only takes something off.
    if (this.discountCardCount > 0 && price) return { priceType: 4, price: toCents((price * this.discountCardWorth) / FULL_PRICE) };
    return best ? { priceType: 3, price: priceWithCoupon(price, best) } : { priceType: 0, price };
  }

  /** Answers the server's list as it came. Rejects with an empty list when nobody is logged in. */
  async refreshCouponList(): Promise<CouponInfo[]> {
    if (!this.#login.isLogin()) {
      this.#take([]);
      this.#takeCounts({ discountCardWorth: this.discountCardWorth });
      throw [];
    }
    const coupons = this.getCouponToUse().then(
      ({ success, list }) => (success === true && list) || [],
      () => [],
    );
    const counts = this.getSetMealCount().catch(() => ({}));
    const taken = [coupons.then(list => this.#take(list)), counts.then(count => this.#takeCounts(count))];
    void Promise.all(taken).then(() => this.couponListRefreshSubject.next());
    await taken[0];
    return coupons;
  }

  /** Whether a coupon works here, now and, as far as they are given, for this expert and amount. */
  checkCoupon(coupon: CouponInfo | undefined, expertId?: number | string, amount?: number, expertLevel?: number | string): boolean {
    if (!coupon) return false;
    const { validStartTime, validEndTime, onlyExpertId, onlyExpertLevel, useCondition, couponType } = coupon;
    const now = Date.now();
    const fits = (only: number | string | undefined, given: number | string | undefined): boolean =>
      !given || !Number(only || 0) || String(only) === String(given);
    const fitsAmount =
      !amount || !useCondition || (couponType === COUPON_TYPE.all_free.index ? useCondition >= amount : useCondition <= amount);
    return (
      this.#fitsPlatform(coupon) &&
      validStartTime <= now &&
      now <= validEndTime &&
      fits(onlyExpertLevel, expertLevel) &&
      fits(onlyExpertId, expertId) &&
      fitsAmount
    );
  }

  /** The best first: by kind, then by what ends soonest. */
  sortList(list: CouponInfo[]): CouponInfo[] {
    return list.sort((a, b) => a.couponType - b.couponType || a.validEndTime - b.validEndTime);
  }

  getCouponToUse(): Promise<CouponLists> {
    return this.#lists('/api/query/coupon/list', { couponType: 1 });
  }

  /** Coupons for a tip (plan type 1) or an interpretation (2); of type 2 for a top-up. */
  getCouponToUseByPlan(couponType = 1, planId?: number | string, planType?: number, category = 0): Promise<CouponLists> {
    return this.#lists('/api/query/coupon/list/byPlan', { couponType, planId, planType, category });
  }

  getCouponToUseByCategory(amount: number, category?: number): Promise<CouponLists> {
    return this.#lists('/api/query/coupon/list/byCategory', { amount, category });
  }

  async #lists(path: string, params: Record<string, number | string | undefined>): Promise<CouponLists> {
    return withTypes(await this.#http.get<CouponLists>(path, { params }), COUPON_FIELDS);
  }

  getSetMealCount(expertId?: number | string): Promise<SetMealCount> {
    return this.#http.get('/api/setMeal/new/count', { params: { expertId } });
  }

  /** Tells of coupons that came since the last time. Rejects when there is nothing to tell. */
  async showNewCouponConfirm(): Promise<void> {
    const coupons = await this.refreshCouponList();
    const count = this.#countNew(coupons);
    if (count === 0) throw undefined;
    this.#tellOfNew(count).catch((error: unknown) => console.error(error));
  }

  /** The user looks at the list of coupons. */
  upDateCouponMarkCache(): void {
    this.#storage.setObject(this.#ownKey(MARK_KEY), Date.now());
    this.#newMarkCount.set(0);
  }

  async #checkIsLowConsume(): Promise<void> {
    const answer = await this.#http.get<{ isLow?: boolean }>('/api/consume/low').catch(() => undefined);
    this.isLowConsume = this.#login.isLogin() && !!answer?.isLow;
  }

  #take(list: CouponInfo[]): void {
    this.#expiredCouponCount.set(list.filter(endsSoon).length);
    this.couponList = this.sortList(list.filter(coupon => this.checkCoupon(coupon)));
  }

  #takeCounts({ jcResult, sfcResult, discountCardNum, discountCardWorth }: SetMealCount): void {
    this.setMealCount = Number(jcResult?.sum ?? 0);
    this.countOfOldjc = Number(sfcResult?.sum ?? 0);
    this.discountCardCount = Number(discountCardNum ?? 0);
    this.discountCardWorth = Number(discountCardWorth ?? FULL_PRICE);
  }

  #fitsPlatform({ onlyClientTypeArr }: CouponInfo): boolean {
    return !onlyClientTypeArr?.length || onlyClientTypeArr.includes(this.#config.platform ?? '');
  }

  /** For the popup. A user whose times are unknown starts with now: nothing is new to him yet. */
  #countNew(all: CouponInfo[]): number {
    const [confirmKey, markKey] = [this.#ownKey(CONFIRM_KEY), this.#ownKey(MARK_KEY)];
    const [confirmed, visited] = [confirmKey, markKey].map(key => this.#storage.getObject<number>(key));
    if (!confirmed || !visited) {
      // Without coupons only what is missing is noted down.
      if (!confirmed || all.length > 0) this.#storage.setObject(confirmKey, Date.now());
      if (!visited || all.length > 0) this.#storage.setObject(markKey, Date.now());
      this.#newMarkCount.set(0);
      return 0;
    }
    const newerThan = (time: number): number =>
      all.filter(coupon => this.#fitsPlatform(coupon) && coupon.originType === 1 && (coupon.createTime ?? 0) > time).length;
    this.#newMarkCount.set(newerThan(visited));
    return newerThan(confirmed);
  }

  async #tellOfNew(count: number): Promise<void> {
    const answer = await this.#alert.show(markup`<div class="k-confirm app_coupon_remind_pop">
      <h3 class="k-confirm-title">恭喜!你被惊喜红包砸中,<br>开来看看吧!</h3>
      <div class="k-confirm-text"><b>${count}</b>张优惠券</div>
      <div class="k-confirm-acts">
        <a role="button" tabindex="0" class="k-btn is-plain alert-close">关闭</a>
        <a role="button" tabindex="0" class="k-btn alert-submit">立即查看</a>
      </div>
    </div>`);
    if (!answer) return;
    this.#storage.setObject(this.#ownKey(CONFIRM_KEY), Date.now());
    if (answer.type === 'submit') await this.#nav.push('CouponListPage');
  }

  /** Several users may share a phone. */
  #ownKey(key: string): string {
    return `${key}_${this.#root.userInfo?.id ?? 0}`;
  }
}
