/*
 * Picks the bar under an article and reports taps to the page, without loading or changing
 * anything itself. `barOf` turns the article and the login state into one name, and the template
 * shows the bar for it, or none if no case fits. `offer` words the price advantage that goes into
 * the price bar.
 */
import { Component, computed, input, output } from '@angular/core';

import type { ProtocolAgreement } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';
import { type CouponPrice, PriceFoot } from '@app/wallet';

import type { JieduInfo } from '../jiedu-info';
import { barOf } from './reading-state';

const ACTIVITY = 5;

/** The bar under an article that is still closed: what opens it. */
@Component({
  selector: 'jiedu-foot',
  imports: [Icon, PriceFoot],
  template: `
    @let info = jiedu();
    @if (info.bottomTip && !info.looked && !info.raceStatus) {
      <p class="k-match-note"><k-icon name="information-circle-outline" />{{ info.bottomTip }}</p>
    }
    @switch (bar()) {
      @case ('price') {
        <price-foot
          [amount]="info.price"
          [offer]="offer()"
          [refunds]="!!info.notWinRefund"
          [agreement]="agreement()"
          [busy]="busy()"
          (unlock)="unlock.emit()"
        />
      }
      @case ('followers') {
        <footer class="k-foot">
          <span class="k-foot-note">推荐结果仅TA的粉丝可查看</span>
          <button class="k-btn" [disabled]="busy()" (click)="follow.emit()">立即关注</button>
        </footer>
      }
      @case ('buyers') {
        <footer class="k-foot">
          <span class="k-foot-note">推荐结果仅买过TA解读的用户可看</span>
          <button class="k-btn" (click)="visit.emit()">去看TA的解读</button>
        </footer>
      }
      @case ('login') {
        <footer class="k-foot"><button class="k-btn" (click)="login.emit()">请先登录后查看解读内容</button></footer>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--k-surface);
    }
  `,
})
export class JieduFoot {
  readonly jiedu = input.required<JieduInfo>();
  readonly isLogin = input.required<boolean>();
  readonly agreement = input.required<ProtocolAgreement>();
  /** What the user would pay. */
  readonly price = input<CouponPrice | undefined>();
  readonly busy = input(false);
  readonly unlock = output();
  readonly follow = output();
  readonly visit = output();
  readonly login = output();

  /**
   * Follows both inputs, so a login or a fresh answer switches the bar by itself.
   */
  protected readonly bar = computed(() => barOf(this.jiedu(), this.isLogin()));
  protected readonly offer = computed(() => {
    // While no price is known both values are 0, which gives an empty offer.
    const { priceType = 0, price = 0 } = this.price() ?? {};
    // Handled apart, as its text comes from the article: without a `discountDesc` and with a price
    // of 8 it reads "活动价:8".
    if (priceType === ACTIVITY) return `${this.jiedu().discountDesc || '活动价'}:${price}`;
    // `priceType` is the place in this list: 3 with a price of 20 gives "满减券:20". Type 0 and a
    // type beyond the list give an empty text.
    return ['', '套餐免费看', '免费券', `满减券:${price}`, `折扣卡:${price}`][priceType] ?? '';
  });
}
