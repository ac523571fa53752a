import { Component, computed, inject, input, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';

import { CouponConfirmComponent } from '../coupons/coupon-confirm';
import { type CouponSelection, priceWithCoupon } from '../coupons/coupon-types';
import { CouponRow } from './coupon-row';
import { type PayDecision, PaySheet } from './pay-sheet';

/** What is bought, and what the user has. */
export interface CoinPayRequest {
  /** In coins. */
  price: number;
  ableBalance: number;
  /** Of the coupons: 3 data models, 4 wind marks. */
  category: number;
  /** 1 a subscription, for `timeStr` to `name`; 2 one match. */
  pageType: 1 | 2;
  timeStr?: string;
  name?: string;
  /** For `queryPayConfig`. */
  page: string;
}

/** `pay` 2: with coins; 1: by an order for the channel. `offerId` is the coupon's. */
export type CoinPayAnswer = PayDecision & { offerId?: number };

/** Asks how a data model or wind mark is to be paid. The opener pays. */
@Component({
  selector: 'coin-pay-confirm',
  imports: [PaySheet, CouponRow, CouponConfirmComponent],
  template: `
    @let asked = request();
    <pay-sheet [page]="asked.page" [payPrice]="payPrice()" [ableBalance]="asked.ableBalance" (decide)="close($event)" (dismiss)="close()">
      <div class="k-amount">
        您将支付<b
          ><i>{{ asked.price || 0 }}</i
          >金币</b
        >
        @if (+asked.pageType === 1) {
          订购{{ asked.timeStr }}{{ asked.name }}
          <span class="k-sec-note">提示：有效期自购买之日起计算</span>
        } @else {
          解锁该场比赛
        }
      </div>
      <coupon-row class="k-options" [choice]="choice()" [applied]="applied()" (apply)="toggle()" (choose)="picker.toShowConfirm()" />
    </pay-sheet>
    <coupon-confirm
      #picker
      [amount]="asked.price || 0"
      [ableBalance]="asked.ableBalance"
      [pageFrom]="3"
      [category]="asked.category"
      (couponSelect)="choose($event)"
      (submit)="payFromList(!!$event, picker)"
    />
  `,
})
class CoinPayConfirmComponent {
  readonly #alert = inject(AlertService);
  readonly request = input.required<CoinPayRequest>();
  readonly modalId = input('');

  protected readonly choice = signal<CouponSelection | undefined>(undefined);
  protected readonly applied = signal(false);
  readonly #coupon = computed(() => (this.applied() ? this.choice()?.coupon : undefined));
  protected readonly payPrice = computed(() => this.choice() && priceWithCoupon(this.request().price || 0, this.#coupon()));

  protected choose(choice: CouponSelection): void {
    this.choice.set(choice);
    this.applied.set(!!choice.coupon);
  }

  protected toggle(): void {
    this.applied.update(applied => !applied && !!this.choice()?.coupon);
  }

  /** The list shows the price with the coupon that is chosen there, and offers to pay only what the coins cover. */
  protected payFromList(withCoupon: boolean, picker: CouponConfirmComponent): void {
    picker.hideConfirm();
    this.applied.set(withCoupon);
    this.close({ pay: 2 });
  }

  protected close(decision?: PayDecision): void {
    const coupon = this.#coupon();
    const answer = decision && { ...decision, ...(coupon && { offerId: coupon.id }) };
    void this.#alert.modalInstance.get(this.modalId())?.dismiss(answer);
  }
}

/** Answers nothing when the user closed it. */
export function openCoinPayConfirm(alertService: AlertService, request: CoinPayRequest): Promise<CoinPayAnswer | undefined> {
  return alertService.createModal(CoinPayConfirmComponent, { request }, true, 'coin-pay');
}
