/*
 * Draws one expert from a single input, with the badge of level 4 for whoever is passed in.
 * Strength and rating appear only when their values are there, and what the parent puts between
 * the tags follows at the end.
 */
import { Component, input } from '@angular/core';

import { CommentScoreComponent } from '@app/ui/experts/comment-score';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

/** An expert whose pushes can be ordered: face, name, strength and what readers think of him. */
@Component({
  selector: 'push-expert',
  imports: [CommentScoreComponent, LevelIcon, StrengthIconComponent, UserIconComponent],
  template: `
    @let one = expert();
    <span class="k-face"><user-icon [src]="one.icon" errorSrc="assets/img/user_img.png" /><level-icon [level]="4" /></span>
    <span>
      <span class="line"
        ><b class="k-expert-name k-cut">{{ one.nickName }}</b>
        @if (one.duanType) {
          <strength-icon [duanType]="one.duanType" />
        }
      </span>
      @if (one.commentScore) {
        <span class="line note">用户评价：<comment-score-component [commentScore]="one.commentScore" /></span>
      }
    </span>
    <ng-content />
  `,
  styles: `
    .line {
      display: flex;
      align-items: center;
      gap: var(--k-1);
    }
    .note {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
  host: { class: 'k-expert' },
})
export class PushExpert {
  /**
   * Only these four fields are asked for, so different kinds of expert rows fit. A duanType or
   * commentScore of 0 counts as missing and hides its part.
   */
  readonly expert = input.required<{ nickName: string; icon?: string; duanType?: number; commentScore?: number }>();
}
