/*
 * Offers one match's verdict at its single price, but only while the match status is 0 and
 * canSingleBuy() agrees; otherwise the offer is false. Between start and FINISHED a note explains
 * the wait. A tap goes through showPayConfirm().
 */
import { Component, computed } from '@angular/core';

import { FINISHED } from '@app/core/sports/sport';

import { LockCard } from './lock-card';
import { ModelShowLockBase } from './model-show-lock-base';

/** Stands for the verdict of one match until it is bought. */
@Component({
  selector: 'special-card-show-lock',
  imports: [LockCard],
  template: `
    <lock-card
      [type]="modelItem().modelType"
      [name]="modelName()"
      [note]="matchStatus() !== 0 && matchStatus() !== finished && '比赛已开始，完场后可查看观点'"
      [offer]="offer()"
      (choose)="showPayConfirm()"
    />
  `,
})
export class SpecialCardShowLockComponent extends ModelShowLockBase {
  protected readonly finished = FINISHED;
  protected readonly offer = computed(
    () => this.matchStatus() === 0 && this.canSingleBuy() && { price: this.modelPrice(), term: '', button: '立即解锁' },
  );
}
