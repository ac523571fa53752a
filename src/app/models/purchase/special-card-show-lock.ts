import { Component } from '@angular/core';

import { FINISHED } from '@app/core/sports/sport';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import { ModelShowLockBase } from './model-show-lock-base';

/** Stands for the verdict of one match until it is bought. */
@Component({
  selector: 'special-card-show-lock',
  imports: [SpecialModelIconComponent],
  template: `
    <button class="k-card" (click)="showPayConfirm()">
      <h2 class="k-sec">模型观点</h2>
      <div class="question">
        <special-model-icon [dataType]="modelItem().modelType" />
        通过{{ modelName() }}模型运算，本场比赛观点：
      </div>
      @if (matchStatus() === 0) {
        @if (canSingleBuy()) {
          <div class="offer">
            <span
              ><b>{{ modelPrice() }}</b
              >金币 解锁{{ modelName() }}模型观点</span
            >
            <i class="k-btn is-pay is-small">立即解锁</i>
          </div>
        }
      } @else if (matchStatus() !== finished) {
        <p class="note">比赛已开始，完场后可查看观点</p>
      }
    </button>
  `,
  styleUrl: './lock-card.css',
})
export class SpecialCardShowLockComponent extends ModelShowLockBase {
  protected readonly finished = FINISHED;
}
