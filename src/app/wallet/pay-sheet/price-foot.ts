/*
 * Shows the price of an article beside the agreement line and a button, and leaves paying to the
 * parent. What it shows comes in through inputs, and a click does no more than emit unlock, so the
 * parent has to start the purchase and hold busy true while it runs.
 */
import { Component, input, output } from '@angular/core';

import { AgreeLine, type ProtocolAgreement, type ProtocolLink } from '@app/service_center';

const LINKS: ProtocolLink[] = [{ name: '《解读和推荐服务协议》', path: '/public/formalExpertProtocol' }];

/** The bar under an article that is sold for coins. */
@Component({
  selector: 'price-foot',
  imports: [AgreeLine],
  template: `
    <footer class="k-foot">
      <div class="k-foot-note">
        <span class="price">
          <b>{{ amount() }}</b>金币
          @if (offer()) {
            <i class="k-tag is-gold">{{ offer() }}</i>
          }
          解锁文章
          @if (refunds()) {
            <i class="k-tag is-gold">不中退</i>
          }
        </span>
        <agree-line [agreement]="agreement()" words="解锁即同意" [links]="links" />
      </div>
      <button class="k-btn is-pay" [disabled]="busy()" (click)="unlock.emit()">阅读全文</button>
    </footer>
  `,
  styles: `
    :host {
      display: block;
    }
    .price {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 var(--k-1);
    }
    .price > b {
      font-size: var(--k-fs-score);
      color: var(--k-text);
    }
  `,
})
export class PriceFoot {
  /**
   * Undefined leaves the number blank, so the bar can stand before a price is known; the button
   * does not wait for it.
   */
  readonly amount = input.required<number | string | undefined>();
  /** What the user's coupon or package makes of the price. */
  readonly offer = input('');
  /** The coins come back when the pick loses. */
  readonly refunds = input(false);
  readonly agreement = input.required<ProtocolAgreement>();
  /**
   * Disables the button, so that a second tap emits nothing meanwhile.
   */
  readonly busy = input(false);
  readonly unlock = output();

  protected readonly links = LINKS;
}
