import { Component, computed, inject, input, output } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { Icon } from '@app/ui/icon/icon';

import { COUPON_TYPE, type CouponSelection, couponText } from '../coupons/coupon-types';
import { PayOption } from './pay-option';

/** The coupon among the offers of a pay sheet: a tap applies it or not, its right part opens the list. */
@Component({
  selector: 'coupon-row',
  imports: [Icon, PayOption],
  template: `
    @if (choice(); as choice) {
      @if (config.showCoupon && !choice.empty) {
        <div pay-option [applied]="applied()" (click)="apply.emit()">
          优惠券
          @if (applied() && saves()) {
            <i class="k-tag is-gold">-{{ saves() }}金币</i>
          }
          <button class="k-text-btn k-cell-end" (click)="$event.stopPropagation(); choose.emit()">
            {{ text() }}<k-icon name="chevron-forward" />
          </button>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class CouponRow {
  protected readonly config = inject(AppConfig);
  /** The picker's last word; nothing is shown before it or when there are no coupons. */
  readonly choice = input<CouponSelection>();
  readonly applied = input(false);
  readonly apply = output();
  readonly choose = output();

  protected readonly saves = computed(() => {
    const { couponType, worth } = this.choice()?.coupon ?? {};
    return couponType === COUPON_TYPE.man_jian_quan.index ? worth : undefined;
  });
  protected readonly text = computed(() => couponText(this.choice()?.coupon));
}
