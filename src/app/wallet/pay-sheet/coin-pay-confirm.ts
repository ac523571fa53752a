import { Component, computed, inject, input, signal, viewChild } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';

import { CouponConfirmComponent } from '../coupons/coupon-confirm';
import { type CouponSelection, priceWithCoupon } from '../coupons/coupon-types';
import { CouponRow } from './coupon-row';
import { type PayDecision, PaySheet } from './pay-sheet';

/** What is bought, and what the user has. */
export interface CoinPayRequest {
  /** In coins. */
  price: number;
  ableBalance: number;
  /** Of the coupons: 2 the membership, 3 data models, 4 wind marks; none: the purchase takes no coupons. */
  category?: number;
  /** 1 a subscription, for `timeStr` to `name`; 2 one match; 3 what `goods` says. */
  pageType: 1 | 2 | 3;
  timeStr?: string;
  name?: string;
  goods?: { unit: '金币' | '元'; text: string; note: string };
  /** For `queryPayConfig`. */
  page: string;
  /** Pays while the sheet stands, and closes it when it is no longer needed. */
  pay?: (answer: CoinPayAnswer, close: () => void) => Promise<void>;
}

/** `pay` 2: with coins; 1: by an order for the channel. `offerId` is the coupon's. */
export type CoinPayAnswer = PayDecision & { offerId?: number };

/** Asks how a data model or wind mark is to be paid. The opener pays. */
@Component({
  selector: 'coin-pay-confirm',
  imports: [PaySheet, CouponRow, CouponConfirmComponent],
  template: `
    @let asked = request();
    <pay-sheet
      [page]="asked.page"
      [payPrice]="payPrice()"
      [ableBalance]="asked.ableBalance"
      [busy]="decide.busy()"
      (decide)="decide($event)"
      (dismiss)="close()"
    >
      <div class="k-amount">
        您将支付<b
          ><i>{{ asked.price || 0 }}</i
          >{{ asked.goods?.unit ?? '金币' }}</b
        >
        @if (asked.goods; as goods) {
          {{ goods.text }}
          <span class="k-sec-note">{{ goods.note }}</span>
        } @else if (+asked.pageType === 1) {
          订购{{ asked.timeStr }}{{ asked.name }}
          <span class="k-sec-note">提示：有效期自购买之日起计算</span>
        } @else {
          解锁该场比赛
        }
      </div>
      <coupon-row class="k-options" [choice]="choice()" [applied]="applied()" (apply)="toggle()" (choose)="picker()?.toShowConfirm()" />
    </pay-sheet>
    @if (asked.category !== undefined) {
      <coupon-confirm
        [amount]="asked.price || 0"
        [ableBalance]="asked.ableBalance"
        [pageFrom]="3"
        [category]="asked.category"
        (couponSelect)="choose($event)"
        (submit)="payFromList(!!$event)"
      />
    }
  `,
})
class CoinPayConfirmComponent {
  readonly #alert = inject(AlertService);
  readonly request = input.required<CoinPayRequest>();
  readonly modalId = input('');

  protected readonly choice = signal<CouponSelection | undefined>(undefined);
  protected readonly applied = signal(false);
  readonly #coupon = computed(() => (this.applied() ? this.choice()?.coupon : undefined));
  protected readonly picker = viewChild(CouponConfirmComponent);
  protected readonly payPrice = computed(() => {
    const { price, category } = this.request();
    return this.choice() || category === undefined ? priceWithCoupon(price || 0, this.#coupon()) : undefined;
  });

  protected readonly decide = oneAtATime(async (decision: PayDecision) => {
    const coupon = this.#coupon();
    const answer = { ...decision, ...(coupon && { offerId: coupon.id }) };
    const { pay } = this.request();
    const close = (): void => this.close(answer);
    if (pay) await pay(answer, close);
    else close();
  });

  protected choose(choice: CouponSelection): void {
    this.choice.set(choice);
    this.applied.set(!!choice.coupon);
  }

  protected toggle(): void {
    this.applied.update(applied => !applied && !!this.choice()?.coupon);
  }

  /** The list shows the price with the coupon that is chosen there, and offers to pay only what the coins cover. */
  protected payFromList(withCoupon: boolean): void {
    this.picker()?.hideConfirm();
    this.applied.set(withCoupon);
    void this.decide({ pay: 2 });
  }

  protected close(answer?: CoinPayAnswer): void {
    void this.#alert.closeDialog(this.modalId(), answer);
  }
}

/** Answers nothing when the user closed it. */
export function openCoinPayConfirm(alertService: AlertService, request: CoinPayRequest): Promise<CoinPayAnswer | undefined> {
  return alertService.createModal(CoinPayConfirmComponent, { request }, true, 'coin-pay');
}
