import { Component } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

import { ModelShowLockBase } from '../purchase/model-show-lock-base';

/** Unlocks a model for one match from inside other content. */
@Component({
  selector: 'jiedu-model-show-lock',
  imports: [Icon],
  template: `
    <button class="k-btn is-quiet" (click)="$event.stopPropagation(); showPayConfirm()">
      <k-icon name="lock-closed-outline" />
      @if (matchStatus() === 2) {
        比赛已结束
      } @else if (matchStatus() !== 0) {
        比赛进行中
      } @else if (canSingleBuy()) {
        {{ modelPrice() }}金币解锁结果
      }
    </button>
  `,
})
export class JieduModelShowLockComponent extends ModelShowLockBase {}
