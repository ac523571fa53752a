/*
 * Draws one match of a model and decides what a tap on it does. The match, its price and the
 * payment dialog come from ModelShowLockBase; this class adds the rule for when the match counts
 * as locked. That one rule drives the price tag, the noLock class and the tap.
 */
import { Component, computed, output } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

import { ModelMatch } from '../catalog/model-match';
import { ModelShowLockBase } from '../purchase/model-show-lock-base';

/**
 * The value of `from` that turns on the mark and the price tag; the sheet with the match details
 * passes 3.
 */
const IN_LIST = 1;

/** One match of a model. While its verdict is for sale, a tap buys it. */
@Component({
  selector: 'special-match-card',
  imports: [Icon, ModelMatch],
  template: `
    @let match = modelItem();
    <model-match
      [class.noLock]="!showLock()"
      [match]="match"
      [status]="match.matchStatus"
      [score]="match.matchScore"
      (choose)="clickItem()"
    >
      @if (inList()) {
        @if (match.status === 2) {
          <span class="k-tag is-red">已命中</span>
        } @else if (match.status === 3) {
          <span class="k-tag">未命中</span>
        }
        @if (showLock()) {
          <span class="k-price"><k-icon name="lock-closed-outline" />{{ modelPrice() }}金币解锁结果</span>
        }
      }
    </model-match>
  `,
  styles: `
    :host {
      display: block;
    }
    .k-price {
      margin: var(--k-1) 0 0;
    }
  `,
})
export class SpecialMatchCardComponent extends ModelShowLockBase {
  /** Other values of `from` leave out the verdict's mark and the lock. */
  protected readonly inList = computed(() => this.from() === IN_LIST);
  readonly choseMatch = output();

  /**
   * Locked means no data yet, a matchStatus of 0 and a model whose matches can be bought singly.
   * Number() lets '0' pass as 0. The rule does not look at `from`, so a tap can lead to the
   * payment where no price tag is drawn.
   */
  protected readonly showLock = computed(() => !this.isOpen() && Number(this.modelItem().matchStatus) === 0 && this.canSingleBuy());

  /**
   * Having `data` is the sign that the match is unlocked.
   */
  protected override isOpen(): boolean {
    return !!this.modelItem().data;
  }

  protected clickItem(): void {
    if (this.showLock()) void this.showPayConfirm();
    else this.choseMatch.emit();
  }
}
