/*
 * Loads an expert's score for `memberId`, shows his rating and recent record, and hands the same
 * score to the parent. The input drives the query through `LatestAnswer`; its value feeds both the
 * template and an effect that emits `found`. Parts without data are left out, so the block can
 * stay empty.
 */
import { Component, effect, inject, input, output } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { wholePercent } from '@app/core/texts/whole-percent';
import { CommentScoreComponent } from '@app/ui/experts/comment-score';

import type { ExpertScore } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';

/**
 * The lowest `lhCount` that earns the red tag: 2 shows none, 3 shows "3连红".
 */
const STREAK = 3;

/** What readers think of an expert, and how he has done lately. */
@Component({
  selector: 'expert-record',
  imports: [CommentScoreComponent],
  template: `
    @if (score(); as score) {
      @if (score.expertCommentScore?.commentScore; as rating) {
        <p>用户评价：<comment-score-component [commentScore]="rating" /></p>
      }
      @if (score.record || score.winRatio) {
        <p>
          近期战绩：<i class="k-tag">{{ score.record || '近0中0' }}</i
          ><b>{{ percent(score.winRatio ?? 0) }}%命中率</b>
          @if ((score.lhCount ?? 0) >= streak) {
            <i class="k-tag is-red">{{ score.lhCount }}连红</i>
          }
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--k-1);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    p {
      display: flex;
      align-items: center;
      gap: var(--k-1);
    }
    b {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
  `,
})
export class ExpertRecord {
  readonly #interpretations = inject(TjInterpretationService);
  readonly memberId = input.required<number>();
  readonly found = output<ExpertScore>();
  readonly #score = new LatestAnswer(this.memberId, memberId => this.#interpretations.queryExpertScore(memberId));
  protected readonly score = this.#score.value;
  protected readonly streak = STREAK;
  protected readonly percent = wholePercent;

  constructor() {
    // Nothing is emitted while the score is undefined. A later answer is emitted again, so the
    // parent must cope with `found` firing more than once.
    effect(() => {
      const score = this.score();
      if (score) this.found.emit(score);
    });
  }
}
