import { Component, input } from '@angular/core';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import { statusNumber } from './model-show-lock-base';
import { ModelSubscriptionBase } from './model-subscription-base';

/** Stands for the verdict of one match where only the subscription opens it. */
@Component({
  selector: 'special-card-show-lock-vip',
  imports: [SpecialModelIconComponent],
  template: `
    <button class="k-card" (click)="matchStatus() === 0 ? submitPay() : showPayConfirm()">
      <h2 class="k-sec">模型观点</h2>
      <div class="question">
        <special-model-icon [dataType]="dataType()" />
        通过{{ modelName() }}模型运算，本场比赛观点：
      </div>
      @if (matchStatus() !== 0) {
        <p class="note">比赛已开始，订购后可查看其他比赛的观点</p>
      } @else if (vipConfig(); as offer) {
        @if (offer.price > 0) {
          <div class="offer">
            <span
              ><b>{{ offer.price }}</b
              >金币/{{ length() }} 解锁{{ modelName() }}模型观点</span
            >
            <i class="k-btn is-pay is-small">立即订购</i>
          </div>
        }
      }
    </button>
  `,
  styleUrl: './lock-card.css',
})
export class SpecialCardShowLockVipComponent extends ModelSubscriptionBase {
  readonly matchStatus = input(undefined, { transform: statusNumber });
}
