/*
 * Shows an application that has been sent: the applicant's data and the steps worked out by
 * applySteps. A step is marked by its state, with a tick, a cross or, while pending, its number in
 * the list. After a refusal a button offers to apply again, and the parent is told of the tap.
 */
import { Component, computed, input, output } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

import { applySteps } from './apply-steps';
import type { ExpertApplyStatus } from './apply-types';

/** Refused: the member may try again. */
const REFUSED = [2, 4, 6];

/** Who applied and how far it has come. */
@Component({
  selector: 'page-apply-progress',
  imports: [Icon],
  template: `
    <div class="k-group">
      <div class="k-cell">
        申请时间<span class="k-cell-end">{{ status()?.expertApplyResult?.applyTime }}</span>
      </div>
      <div class="k-cell">
        申请人<span class="k-cell-end">{{ status()?.realName }}</span>
      </div>
      <div class="k-cell">
        身份证号<span class="k-cell-end">{{ status()?.certNo }}</span>
      </div>
    </div>
    <section class="k-group steps">
      <h2 class="k-sec">申请状态</h2>
      <ol>
        @for (step of steps(); track $index) {
          <li [class]="'is-' + step.state">
            <i class="mark">
              @switch (step.state) {
                @case ('done') {
                  <k-icon name="checkmark" />
                }
                @case ('failed') {
                  <k-icon name="close" />
                }
                @default {
                  {{ $index + 1 }}
                }
              }
            </i>
            <div>
              <b>{{ step.title }}</b>
              @for (line of step.lines; track $index) {
                <p>{{ line }}</p>
              }
            </div>
          </li>
        }
      </ol>
      @if (mayApply()) {
        <button class="k-btn" (click)="reApply.emit()">重新申请</button>
      }
    </section>
  `,
  styleUrl: './apply-progress.css',
})
export class ApplyProgress {
  /**
   * May be missing while the parent has no answer yet. The data cells are then blank, and the
   * steps come from an empty result: the first one done, the other three pending.
   */
  readonly status = input<ExpertApplyStatus>();
  readonly reApply = output();
  protected readonly steps = computed(() => applySteps(this.status()?.expertApplyResult ?? {}));
  /**
   * Number() lets a progress that arrives as text match as well, so "4" counts like 4. Without a
   * status it gives NaN, which isn't in the list, and the button stays away.
   */
  protected readonly mayApply = computed(() => REFUSED.includes(Number(this.status()?.applyProgress)));
}
