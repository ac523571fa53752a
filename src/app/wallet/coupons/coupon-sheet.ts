import { Component, computed, effect, inject, input, viewChild } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';
import { Tabs } from '@app/ui/strips/tabs';

import type { CouponConfirmComponent } from './coupon-confirm';
import { CouponFace } from './coupon-face';
import type { CouponInfo } from './coupon-types';

/** What the sheet reads of its picker and tells it. */
export type CouponPicker = Pick<
  CouponConfirmComponent,
  | 'isOpen'
  | 'able'
  | 'disabled'
  | 'showType'
  | 'selected'
  | 'isTopUp'
  | 'payPrice'
  | 'ableBalance'
  | 'changeShowType'
  | 'toSelectCoupon'
  | 'submitPay'
>;

/** The user's coupons for a purchase: those that work for it, and the others. */
@Component({
  selector: 'coupon-sheet',
  imports: [CouponFace, Icon, Sheet, Tabs],
  templateUrl: './coupon-sheet.html',
  styleUrl: './coupon-sheet.css',
})
class CouponSheet {
  readonly #alert = inject(AlertService);
  readonly picker = input.required<CouponPicker>();
  readonly modalId = input('');
  protected readonly sheet = viewChild.required(Sheet);
  protected readonly tabs = computed(() => {
    const { able, disabled } = this.picker();
    return [`可使用（${able().length}）`, `不可使用（${disabled().length}）`];
  });

  constructor() {
    effect(() => this.picker().isOpen() || this.close());
  }

  protected show(type: 1 | 2): void {
    this.picker().changeShowType(type);
    this.sheet().bodyElement.scrollTop = 0;
  }

  protected isSelected(coupon: CouponInfo): boolean {
    return this.picker().selected() === coupon;
  }

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/** Stands as long as its picker is open, or until the user closes it. */
export function openCouponSheet(alertService: AlertService, picker: CouponPicker): Promise<void> {
  return alertService.createModal(CouponSheet, { picker }, true, 'coupon-sheet');
}
