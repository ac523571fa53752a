/*
 * Fills a lock card with a subscription offer built from the inherited subscription settings. With
 * match status 0 a tap goes straight to submitPay(); with another status the card adds a note and
 * the tap goes through showPayConfirm() instead.
 */
import { Component, computed, input } from '@angular/core';

import { LockCard } from './lock-card';
import { statusNumber } from './model-show-lock-base';
import { ModelSubscriptionBase } from './model-subscription-base';

/** Stands for the verdict of one match where only the subscription opens it. */
@Component({
  selector: 'special-card-show-lock-vip',
  imports: [LockCard],
  template: `
    <lock-card
      [type]="dataType()"
      [name]="modelName()"
      [note]="matchStatus() !== 0 && '比赛已开始，订购后可查看其他比赛的观点'"
      [offer]="offer()"
      (choose)="matchStatus() === 0 ? submitPay() : showPayConfirm()"
    />
  `,
})
export class SpecialCardShowLockVipComponent extends ModelSubscriptionBase {
  readonly matchStatus = input(undefined, { transform: statusNumber });
  /**
   * A price that is missing or 0 makes this false, so no offer is passed to the card.
   */
  protected readonly offer = computed(() => {
    const price = this.vipConfig()?.price ?? 0;
    return price > 0 && { price, term: `/${this.length()}`, button: '立即订购' };
  });
}
