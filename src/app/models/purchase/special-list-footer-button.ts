import { Component } from '@angular/core';

import { ModelSubscriptionBase } from './model-subscription-base';

/** The bar under a model's list that sells its subscription. */
@Component({
  selector: 'special-list-footer-button',
  template: `
    @if (vipConfig(); as offer) {
      <button class="k-foot" (click)="submitPay()">
        <span>
          <b>{{ offer.price }}</b>金币/{{ length() }} {{ modelName() }}比赛任意看
        </span>
        <i class="k-btn is-pay">立即订购</i>
      </button>
    }
  `,
  styles: `
    .k-foot {
      align-items: center;
      width: 100%;
      text-align: left;
    }

    span {
      flex: 1;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }

    b {
      font-size: var(--k-fs-score);
      color: var(--k-red);
    }

    .k-foot > .k-btn:last-child {
      flex: none;
      width: 112px;
    }
  `,
})
export class SpecialListFooterButtonComponent extends ModelSubscriptionBase {}
