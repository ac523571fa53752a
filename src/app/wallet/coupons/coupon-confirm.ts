import { Component, computed, DestroyRef, effect, inject, input, type OnInit, output, signal, untracked } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';

import { openCouponSheet } from './coupon-sheet';
import { CouponService, endsSoon } from './coupon-service';
import { type CouponInfo, type CouponSelection, priceWithCoupon } from './coupon-types';

const SPENDING = 1;
const TOP_UP = 2;
/** Hosts have loaded their lists by then. */
const HOST_LISTS_MS = 200;

const isTips = (category: number | undefined): boolean => category === 0 || category === 1;

/**
 * Finds the coupons for a purchase, chooses the best one by itself and lets the user choose another or none. Draws
 * nothing in its place: the host shows the choice, opens the list by `toShowConfirm` and pays on `submit`.
 */
@Component({ selector: 'coupon-confirm', template: '' })
export class CouponConfirmComponent implements OnInit {
  readonly #coupons = inject(CouponService);
  readonly #alert = inject(AlertService);

  /** 1 spending coupons, 2 coupons for a top-up. */
  readonly couponType = input(SPENDING);
  /** What the purchase costs in coins; for a top-up the coins to buy. */
  readonly amount = input(0);
  /** Top-up: the yuan to pay. */
  readonly pay = input(0);
  /** The user's coins. */
  readonly ableBalance = input(0);
  readonly planId = input<number | string>();
  /** 1 a tip, 2 an interpretation. */
  readonly planType = input<number>();
  /** See `CouponInfo`. */
  readonly category = input<number | undefined>(0);
  /** 2: loads by itself at the start instead of taking the host's lists. */
  readonly pageFrom = input(1);
  readonly availableList = input<CouponInfo[]>([]);
  readonly disableList = input<CouponInfo[]>([]);
  readonly expertId = input<number | string>();
  readonly expertLevel = input<number | string>();
  /** The host pays with the chosen coupon, not with another offer. */
  readonly isApplied = input(true);

  /** After every choice, the picker's own ones included. */
  readonly couponSelect = output<CouponSelection>();
  /** The list's pay button. */
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly submit = output<CouponInfo | undefined>();

  readonly #able = signal<CouponInfo[]>([]);
  readonly #disabled = signal<CouponInfo[]>([]);
  readonly #showType = signal<1 | 2>(1);
  readonly #selected = signal<CouponInfo | undefined>(undefined);
  readonly #isOpen = signal(false);
  #sheet?: Promise<void>;
  #run = 0;

  /** The list of the coupons. */
  readonly isOpen = this.#isOpen.asReadonly();
  readonly able = this.#able.asReadonly();
  readonly disabled = this.#disabled.asReadonly();
  /** 1 the usable ones, 2 the others. */
  readonly showType = this.#showType.asReadonly();
  readonly selected = this.#selected.asReadonly();
  readonly isTopUp = computed(() => this.couponType() === TOP_UP);
  readonly payPrice = computed(() => (this.isTopUp() ? this.pay() : priceWithCoupon(this.amount(), this.selected())));

  constructor() {
    // Another package: another coupon may fit best.
    effect(() => {
      if (!this.isTopUp()) return;
      this.amount();
      this.expertId();
      this.expertLevel();
      untracked(() => {
        if (this.#hasCoupons()) this.#split([...this.able(), ...this.disabled()]);
      });
    });
    const login = inject(LoginCache);
    forEachUser(() => login.isLogin() && !this.#hasCoupons() && this.refreshList(), { forget: () => this.#take([], []) });
    inject(DestroyRef).onDestroy(() => {
      this.#run++;
      this.hideConfirm();
    });
  }

  ngOnInit(): void {
    if (this.isTopUp() || this.pageFrom() === 2 || !isTips(this.category())) void this.#load();
    else {
      const run = ++this.#run;
      setTimeout(() => {
        if (run !== this.#run) return;
        this.#take(this.availableList(), this.disableList());
      }, HOST_LISTS_MS);
    }
  }

  toShowConfirm(): void {
    if (!this.#hasCoupons()) void this.#load();
    this.#showType.set(1);
    if (this.#sheet) return;
    this.#isOpen.set(true);
    this.#sheet = openCouponSheet(this.#alert, this).then(() => {
      this.#isOpen.set(false);
      this.#sheet = undefined;
    });
  }

  hideConfirm(): void {
    this.#isOpen.set(false);
  }

  /** After a payment or a login: what was loaded or handed in counts no longer, once there is an answer. */
  refreshList(): void {
    void this.#load();
  }

  changeShowType(type: 1 | 2): void {
    this.#showType.set(type);
  }

  /** A tap on the coupon that is applied takes it back. */
  toSelectCoupon(coupon: CouponInfo): void {
    if (!this.isTopUp() && this.showType() === 2) return;
    this.#select(coupon === this.selected() && this.isApplied() ? undefined : coupon, 2);
  }

  submitPay(): void {
    this.submit.emit(this.selected());
  }

  async #load(): Promise<void> {
    const run = ++this.#run;
    const category = this.category();
    const lists = await (
      isTips(category)
        ? this.#coupons.getCouponToUseByPlan(this.couponType(), this.planId(), this.planType())
        : this.#coupons.getCouponToUseByCategory(this.amount(), category)
    ).catch((error: unknown) => {
      console.error('coupons', error);
      return undefined;
    });
    if (run !== this.#run) return;
    // Who tries again on a bad line doesn't pay in full what his coupon pays for.
    if (!lists && this.#hasCoupons()) return;
    this.#showType.set(1);
    if (this.isTopUp()) this.#split((lists?.success === true && lists.list) || []);
    else if (lists?.success === true) this.#take(lists.ableList ?? [], lists.disableList ?? []);
    else this.#take([], []);
    if (!lists && isTips(category)) this.hideConfirm();
  }

  /** Top-up coupons come in one list. */
  #split(all: CouponInfo[]): void {
    const fits = (coupon: CouponInfo): boolean => this.#coupons.checkCoupon(coupon, this.expertId(), this.amount(), this.expertLevel());
    const marked = this.#coupons.sortList(all.map(marksEnd));
    this.#able.set(marked.filter(fits));
    this.#disabled.set(marked.filter(coupon => !fits(coupon)));
    this.#select(this.able()[0], 1);
  }

  /** Lists of the server's are in order already. */
  #take(able: CouponInfo[], disabled: CouponInfo[]): void {
    this.#able.set(able.map(marksEnd));
    this.#disabled.set(disabled);
    this.#showType.set(1);
    this.#select(this.able()[0], 1);
  }

  #select(coupon: CouponInfo | undefined, type: 1 | 2): void {
    this.#selected.set(coupon);
    this.couponSelect.emit({ empty: this.able().length === 0, coupon, type });
    if (!this.isTopUp() && type === 2) this.hideConfirm();
  }

  #hasCoupons(): boolean {
    return this.able().length + this.disabled().length > 0;
  }
}

const marksEnd = (coupon: CouponInfo): CouponInfo => ({ ...coupon, expredTip: endsSoon(coupon) });
