/*
 * Lets a buyer give stars and reasons on three criteria and sends them once. The input
 * `interpretation` decides what is shown: a stored judgement is displayed and locked, otherwise
 * the choices are kept in `criteria`, which taps replace with new copies made by the functions of
 * `evaluation`. `submit` checks the conditions, sends the entries and locks the block. A separate
 * query decides whether a coupon is announced beside the title. When sending fails, the parent
 * learns of it through `failed`.
 */
import { Component, effect, inject, input, linkedSignal, output, signal, untracked } from '@angular/core';

import { DAY } from '@app/core/dates/spans';
import { accepted } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { CouponInfo } from '@app/wallet';

import type { JieduInfo } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';
import { asksWhy, CRITERIA, fromStored, levelOf, toEntries, withReason, withStar } from './evaluation';

/** Not started, or put off. */
const OPEN_STATES = [0, 8];

/** A buyer judges the article, once, before its matches begin. */
@Component({
  selector: 'page-jiedu-detail-evaluate',
  template: `
    <h2 class="k-sec">
      <span
        >评价解读
        @if (!isDone() && sendCoupon()) {
          <i class="k-tag is-red">评价得优惠券</i>
        }
      </span>
      @if (!isDone()) {
        <button class="k-text-btn" [disabled]="submit.busy()" (click)="submit()">提交评价</button>
      }
    </h2>
    <p class="why">客观评价有助于提升优质专家排名，为您提供更有价值的信息。</p>
    @for (criterion of criteria(); track criterion.label; let i = $index) {
      <div class="row">
        {{ criterion.label }}
        <span>
          @for (star of stars; track star) {
            <button class="star" [attr.aria-label]="star + '星'" [class.is-on]="star <= criterion.point" (click)="rate(i, star)">
              <svg class="k-ico" aria-hidden="true"><use [attr.href]="star <= criterion.point ? '#star' : '#star-outline'" /></svg>
            </button>
          }
        </span>
        <b>{{ levelOf(criterion) }}</b>
        <span class="score">{{ criterion.point ? criterion.point + '.0分' : '' }}</span>
      </div>
      @if (asksWhy(criterion)) {
        <div class="k-chips">
          @for (reason of criterion.reasons; track reason) {
            @let isOn = criterion.chosen.includes($index);
            <button class="k-chip" [class.is-on]="isOn" [attr.aria-pressed]="isOn" (click)="choose(i, $index)">{{ reason }}</button>
          }
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .why {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .row {
      display: flex;
      align-items: center;
      gap: var(--k-1);
      min-height: var(--k-hit);
      font-size: var(--k-fs-note);
    }
    .star {
      width: 32px;
      height: var(--k-hit);
      padding: 0;
      border: 0;
      background: none;
      color: var(--k-text-off);
    }
    .star.is-on {
      color: var(--k-gold);
    }
    b {
      font-weight: var(--k-strong);
    }
    .score {
      margin-left: auto;
      color: var(--k-gold-text);
    }
  `,
})
export class JieduDetailEvaluateComponent {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly interpretation = input.required<JieduInfo>();
  readonly failed = output();

  protected readonly stars = [1, 2, 3, 4, 5];
  protected readonly levelOf = levelOf;
  protected readonly asksWhy = asksWhy;
  protected readonly sendCoupon = signal(false);
  /**
   * Writable, because `submit` sets it at once, yet worked out anew from `planCommentResult`
   * whenever a new `interpretation` comes in.
   */
  protected readonly isDone = linkedSignal(() => !!this.interpretation().planCommentResult);
  /** What the user has chosen outlives a refresh of the page. */
  protected readonly criteria = linkedSignal<JieduInfo, typeof CRITERIA>({
    source: this.interpretation,
    // A stored judgement wins over what was tapped. Without one the earlier value is carried over,
    // and the blank criteria serve just for the first run.
    computation: ({ planCommentResult }, before) => (planCommentResult ? fromStored(planCommentResult) : (before?.value ?? CRITERIA)),
  });

  constructor() {
    effect(() => {
      // The effect depends on the whole `interpretation`, so a refreshed object asks about the
      // coupon again even if its id is the same.
      const { id } = this.interpretation();
      untracked(() => void this.#askForReward(id));
    });
  }

  protected rate(place: number, star: number): void {
    // The order matters: a judged article ignores taps silently, while one whose matches have
    // begun gives a message. Reasons in `choose` need no such message, since they appear after a
    // star has been given.
    if (this.isDone()) return;
    if (!this.#isOpen()) void this.#alert.msg('解读开赛前才能评价哦', 1000);
    else this.criteria.update(all => all.map((criterion, i) => (i === place ? withStar(criterion, star) : criterion)));
  }

  protected choose(place: number, reason: number): void {
    if (!this.isDone()) this.criteria.update(all => all.map((criterion, i) => (i === place ? withReason(criterion, reason) : criterion)));
  }

  protected readonly submit = oneAtATime(async () => {
    const { id, qiuFlag, vmoxMemberId, looked, price } = this.interpretation();
    // The first condition that fails gives the message, so a reader who hasn't paid isn't told
    // about missing stars. An empty text means that nothing stands in the way. A price of 0 counts
    // as not paid, even if the article is open.
    const refusal =
      !looked || !price ? '付费解读才能评价哦' : !this.#isOpen() ? '解读开赛前才能评价' : this.#isIncomplete() ? '3项都为必选项' : '';
    if (refusal) {
      void this.#alert.msg(refusal, 'short');
      return;
    }
    // Taken before the request, so that `isHere()` can tell afterwards whether the user is still
    // on this page. If he has left, the coupon popup gives way to a short message.
    const isHere = this.#nav.onThisPage();
    try {
      const { msg, coupon } = accepted(await this.#interpretations.evaluateJieDu(id, toEntries(this.criteria()), qiuFlag, vmoxMemberId));
      // Locks stars, reasons and the button at once, without waiting for the page to load the
      // judgement.
      this.isDone.set(true);
      // The popup says so itself.
      if (coupon && isHere()) this.#tellOfCoupon(coupon);
      else void this.#alert.msg(msg || '评价成功');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      // The choices stay as they were and `isDone` stays false, so the user can send again unless
      // a reload brings a stored judgement.
      this.failed.emit();
    }
  });

  #isOpen(): boolean {
    // A missing `raceStatus` counts as 0, thus as not started.
    return OPEN_STATES.includes(this.interpretation().raceStatus ?? 0);
  }

  #isIncomplete(): boolean {
    // Tapping a lone first star twice brings a criterion back to 0, which makes the judgement
    // incomplete again.
    return this.criteria().some(({ point }) => point === 0);
  }

  async #askForReward(id: number): Promise<void> {
    // A failed query counts as no coupon: the tag stays away and the user isn't bothered with an
    // error.
    const answer = await this.#interpretations.checkEvaluateHd(id).catch(() => undefined);
    this.sendCoupon.set(answer?.isSuccess === true);
  }

  #tellOfCoupon({ useCondition, worth, validStartTime, validEndTime }: CouponInfo): void {
    // Rounded down, so a span of two and a half times `DAY` is announced as 2 days.
    const days = Math.floor((validEndTime - validStartTime) / DAY);
    const content = markup`<div class="k-confirm">
      <a role="button" tabindex="0" aria-label="关闭" class="k-confirm-close alert-close">×</a>
      <h3 class="k-confirm-title">温馨提示</h3>
      <div class="k-confirm-text">评价成功！<br>恭喜您获得1张专家解读<em>满${useCondition}元减${worth}元优惠券</em>，<br>${days}天内有效</div>
      <div class="k-confirm-acts">
        <a role="button" tabindex="0" class="k-btn is-plain alert-close">我知道了</a>
        <a role="button" tabindex="0" class="k-btn alert-submit">去看解读</a>
      </div>
    </div>`;
    // Just the submit button leads to the list of the same sport. A rejected popup is swallowed,
    // because the judgement has already been accepted by then.
    this.#alert.confirmNew(content).then(
      answer => {
        if (answer.type === 'submit') this.#nav.popToRoot('HomePlan', { qiuFlag: this.interpretation().qiuFlag });
      },
      () => undefined,
    );
  }
}
