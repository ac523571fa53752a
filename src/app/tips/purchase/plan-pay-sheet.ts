import { Component, computed, inject, input, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import {
  CouponConfirmComponent,
  CouponRow,
  type CouponSelection,
  type JieduOfferData,
  type PayDecision,
  PayOption,
  PaySheet,
} from '@app/wallet';

import type { PlanInfo } from '../data/plan-info';
import { PayWay, type PayWayCode, priceFor, wayAfter } from './pay-ways';

export interface PlanPayRequest {
  plan: PlanInfo;
  offers: JieduOfferData;
  /** Pays with a coupon or the card. False leaves the sheet open. */
  payWithOffer: (feeId: number) => Promise<boolean>;
}

/** How the sheet ended: paid already, or how the opener is to pay. */
export type PlanPayChoice =
  { by: 'offer' } | { by: 'coins' } | { by: 'channel'; chargeWayIndex: number; feeId?: number } | { by: 'nothing'; price: number };

/** 支付确认: what a tip costs, and what it is paid with. */
@Component({
  selector: 'plan-pay-sheet',
  imports: [CouponConfirmComponent, CouponRow, PayOption, PaySheet],
  templateUrl: './plan-pay-sheet.html',
  styles: `
    .k-cell + coupon-row:not(:empty) {
      border-top: 1px solid var(--k-line);
    }
  `,
})
export class PlanPaySheet {
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  protected readonly config = inject(AppConfig);

  readonly request = input.required<PlanPayRequest>();
  readonly modalId = input('');

  protected readonly ways = PayWay;
  protected readonly choice = signal<CouponSelection | undefined>(undefined);
  protected readonly way = signal<PayWayCode>(PayWay.coins);
  protected readonly balance = computed(() => this.request().offers.gildo ?? 0);
  protected readonly cards = computed(() => this.request().offers.zkkNum ?? 0);
  /** Known once the coupons are. */
  protected readonly price = computed(() => {
    const { plan, offers } = this.request();
    if (plan.refundGold) return plan.amount;
    return this.choice() && priceFor(this.way(), plan.amount, this.choice()?.coupon, offers.zkkWorth);
  });

  protected choose(choice: CouponSelection): void {
    this.choice.set(choice);
    // What gives the coins back takes no offer, whatever the picker finds.
    if (!this.request().plan.refundGold) this.way.set(wayAfter(choice, this.cards()));
  }

  /** A second tap takes the choice back. */
  protected change(way: PayWayCode): void {
    if (way === PayWay.coupon) {
      this.#statistics.reportTap('tjzfqr-sykqck', { payPrice: this.price(), planNo: this.request().plan.planNo });
      if (!this.choice()?.coupon) return;
    }
    this.way.set(this.way() === way ? PayWay.coins : way);
  }

  /** The list offers to pay with the coupon that is chosen there, or with none. */
  protected payFromList(withCoupon: boolean, picker: CouponConfirmComponent): void {
    picker.hideConfirm();
    this.way.set(withCoupon ? PayWay.coupon : PayWay.coins);
    void this.pay({ pay: 2 });
  }

  protected readonly pay = oneAtATime(async ({ pay, chargeWayIndex }: PayDecision) => {
    const { offers, payWithOffer } = this.request();
    const price = this.price() ?? 0;
    const feeId = this.way() === PayWay.card ? offers.zkkId : this.way() === PayWay.coupon ? this.choice()?.coupon?.id : undefined;
    if (pay === 1 && chargeWayIndex !== undefined) this.close({ by: 'channel', chargeWayIndex, feeId });
    else if (this.balance() < price) this.close({ by: 'nothing', price });
    else if (feeId === undefined) this.close({ by: 'coins' });
    else if (await payWithOffer(feeId)) this.close({ by: 'offer' });
  });

  protected close(answer?: PlanPayChoice): void {
    void this.#alert.closeDialog(this.modalId(), answer);
  }
}

/** Answers nothing when the user closed it. */
export function openPlanPaySheet(alertService: AlertService, request: PlanPayRequest): Promise<PlanPayChoice | undefined> {
  return alertService.createModal(PlanPaySheet, { request }, true, 'plan-pay');
}
