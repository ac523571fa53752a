/*
 * Draws the coupons it is given as buttons, each with its face and, by status, a stamp.
 * `realCouponStatus` decides nearly everything: only status 1 is shown as on, can be marked as
 * ending, and leads anywhere when tapped.
 */
import { Component, inject, input } from '@angular/core';

import { DAY } from '@app/core/dates/spans';
import { NavService } from '@app/core/navigation/nav-service';
import { CouponFace, type CouponInfo } from '@app/wallet';

import { couponTarget } from './coupon-target';

const USABLE = 1;
/**
 * Keyed by `realCouponStatus`; a status without an entry, such as 1 or the 0 put in for a missing
 * one, gets no stamp.
 */
const STAMPS: Partial<Record<number, string>> = { 2: '已使用', 7: '已使用', 3: '使用中', [-2]: '已过期' };
const THREE_DAYS = 3 * DAY;

/** The user's coupons; a tap on a usable one leads to where it can be spent. */
@Component({
  selector: 'coupon-list-common',
  imports: [CouponFace],
  template: `
    @for (coupon of list(); track coupon.id) {
      @let status = coupon.realCouponStatus ?? 0;
      <button class="coupon" [class.is-off]="status !== usable" (click)="goExpertHome(coupon)">
        <coupon-face [coupon]="coupon" [action]="actionOf(coupon)" [ending]="endsSoon(coupon)" [off]="status !== usable">
          @if (status === 3 && inUseMsg()) {
            <span class="in-use">{{ inUseMsg() }}</span>
          }
        </coupon-face>
        @if (stamps[status]; as stamp) {
          <i class="stamp">{{ stamp }}</i>
        }
      </button>
    }
  `,
  styleUrl: './coupon-list-common.css',
})
export class CouponListCommon {
  readonly #nav = inject(NavService);
  /**
   * Taken once at creation, so that all rows are measured against the same moment.
   */
  readonly #date = Date.now();

  readonly list = input.required<readonly CouponInfo[]>();
  /** Explains why a coupon is tied up. */
  readonly inUseMsg = input('');

  protected readonly usable = USABLE;
  protected readonly stamps = STAMPS;

  protected endsSoon({ realCouponStatus, validEndTime }: CouponInfo): boolean {
    // An end two days ahead gives true, four days ahead false; one already past gives true as
    // well, the difference being negative.
    return realCouponStatus === USABLE && validEndTime - this.#date <= THREE_DAYS;
  }

  protected actionOf({ realCouponStatus, couponStatus }: CouponInfo): string {
    if (realCouponStatus === USABLE) return '立即使用';
    if (couponStatus === 2 || couponStatus === 3) return '已使用';
    return realCouponStatus === -2 ? '已过期' : '';
  }

  protected goExpertHome(coupon: CouponInfo): void {
    // The pair of page and parameters is spread into the arguments of `push`.
    if (coupon.realCouponStatus === USABLE) void this.#nav.push(...couponTarget(coupon));
  }
}
