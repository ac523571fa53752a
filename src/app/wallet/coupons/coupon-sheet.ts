import { Component, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import type { CouponConfirmComponent } from './coupon-confirm';
import { CouponFace } from './coupon-face';
import type { CouponInfo } from './coupon-types';

const SHEET_ID = 'coupon-sheet';

/** What the sheet reads of its picker and tells it. */
export type CouponPicker = Pick<
  CouponConfirmComponent,
  'able' | 'disabled' | 'showType' | 'selected' | 'isTopUp' | 'payPrice' | 'ableBalance' | 'changeShowType' | 'toSelectCoupon' | 'submitPay'
>;

/** The user's coupons for a purchase: those that work for it, and the others. */
@Component({
  selector: 'coupon-sheet',
  imports: [CouponFace, Icon, Sheet],
  templateUrl: './coupon-sheet.html',
  styleUrl: './coupon-sheet.css',
})
class CouponSheet {
  readonly #alert = inject(AlertService);
  readonly picker = input.required<CouponPicker>();
  readonly modalId = input('');

  protected show(type: 1 | 2, list: HTMLElement): void {
    this.picker().changeShowType(type);
    const scroller = list.closest('.k-sheet-body');
    if (scroller) scroller.scrollTop = 0;
  }

  protected isSelected(coupon: CouponInfo): boolean {
    return this.picker().selected() === coupon;
  }

  protected close(): void {
    this.#alert.hideModalWithId({ modalId: this.modalId() }).catch(() => undefined);
  }
}

/** Answers the function that closes it. */
export function openCouponSheet(alertService: AlertService, picker: CouponPicker, closed: () => void): () => void {
  void alertService.createModal(CouponSheet, { picker }, true, SHEET_ID).then(closed);
  return () => void alertService.modalInstance.get(SHEET_ID)?.dismiss();
}
