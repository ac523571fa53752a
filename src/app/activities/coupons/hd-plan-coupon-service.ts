/*
 * Asks for a coupon if canJoin lets the tip through, and hands the answer to won or refused; a
 * failed request is logged and goes no further.
 */
import { Injectable } from '@angular/core';

import { CouponActivity, type CouponActivityAnswer } from './coupon-activity';

/** A coupon for opening a free tip. */
@Injectable({ providedIn: 'root' })
export class HdPlanCouponService extends CouponActivity {
  async join(planId: number | string): Promise<void> {
    if (!this.canJoin(planId)) return;
    try {
      const answer = await this.http.get<CouponActivityAnswer>('/api/hd/plan/coupon/join', { params: { id: planId }, silent: true });
      // The text comes with this same answer, so nothing has to be kept between calls.
      if (answer.isSuccess) this.won(planId, answer.coupon, answer.confirmDesc);
      else this.refused(planId, answer.errorCode);
    } catch (error) {
      console.error('coupon for a free tip', error);
    }
  }
}
