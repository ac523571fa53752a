/*
 * Shows one coupon as two cells, its worth and its rules, with the texts chosen by the kind of
 * coupon. The parent passes the coupon and decides on the action word, the ending mark and the
 * greyed look; nothing is worked out here from dates or prices. Content placed inside the element
 * lands at the end of the rules.
 */
import { Component, computed, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';

import { COUPON_TYPE, type CouponInfo } from './coupon-types';

/** What a coupon is worth, beside its rules: two cells of the row that it stands in. Further notes stand inside. */
@Component({
  selector: 'coupon-face',
  imports: [DateFormatPipe],
  template: `
    @let info = coupon();
    <span class="worth">
      @if (info.couponType === kinds.all_free.index) {
        <b>免费</b>{{ info.useConditionStr }}
      } @else {
        <span
          ><b>{{ info.worth }}</b
          >金币</span
        >
        {{ isGift() ? '充值满' + info.useCondition + '多送' + info.worth : info.useConditionStr }}
      }
      @if (action()) {
        <i class="k-tag" [class.is-brand]="!off()">{{ action() }}</i>
      }
    </span>
    <span class="rules">
      @if (ending()) {
        <i class="k-tag is-red">即将过期</i>
      }
      @for (rule of info.ruleList; track $index) {
        <span>{{ rule }}</span>
      }
      @if (isGift() && info.onlyExpertId === 0) {
        <span>充值时额外赠送金币</span>
      }
      <span class="quiet">{{ info.validStartTime | dateFormat: 'yyyy.MM.dd' }} - {{ info.validEndTime | dateFormat: 'yyyy.MM.dd' }}</span>
      @if (info.originTypeDesc) {
        <span class="quiet">来源：{{ info.originTypeDesc }}</span>
      }
      <ng-content />
    </span>
  `,
  styleUrl: './coupon-face.css',
  host: { '[class.is-off]': 'off()' },
})
export class CouponFace {
  readonly coupon = input.required<CouponInfo>();
  /** The word under the worth. */
  readonly action = input('');
  /**
   * Left unset it is undefined, which hides the mark just as false does.
   */
  readonly ending = input<boolean>();
  /** It can't be used. */
  readonly off = input(false);

  protected readonly kinds = COUPON_TYPE;
  /**
   * Switches the text to a top-up gift: with useCondition 100 and worth 10 it reads 充值满100多送10.
   * The note on extra coins also needs onlyExpertId to be exactly 0, so a missing id shows none.
   */
  protected readonly isGift = computed(() => this.coupon().couponType === COUPON_TYPE.charge_song.index);
}
