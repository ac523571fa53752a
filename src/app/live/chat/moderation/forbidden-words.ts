/*
 * Shows one list of choices in two roles: kinds of ban for a moderator, reasons for a report for
 * everybody else. The current choice is kept twice, in a signal for the view and in the
 * ForbiddenInfo object handed in, which outlives the dialog. Submitting reads that object, not the
 * signal. A moderator's dialog also loads the registration time of the user concerned.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

/** Whom the dialog is about, and what was chosen in it last. It lives as long as the room. */
export interface ForbiddenInfo {
  forbiddenUserName: string;
  forbiddenUserId: Id;
  forbiddenContent: string;
  forbiddenTab: number;
  selectedFeedbackReason: string;
}

/**
 * The values are codes without a common unit: 7 means days, 24 means hours, 0 is for good and 1
 * bars the login.
 */
const BANS = [
  { value: 0, text: '永久禁言' },
  { value: 7, text: '禁言7天' },
  { value: 24, text: '禁言24小时' },
  { value: 1, text: '禁止登录' },
];
/**
 * The wording is its own value, because it goes into the report's text as it stands.
 */
const REASONS = ['广告营销', '低俗内容', '涉嫌违法犯罪', '涉嫌侵权抄袭', '未成年人不良内容'].map(text => ({ value: text, text }));
const CHAT = 7;

/**
 * A new object on each call, since the dialog writes into it; a shared constant would carry one
 * user's choices over to the next. Its defaults are the first entry of either list.
 */
export const nobody = (): ForbiddenInfo => ({
  forbiddenUserName: '',
  forbiddenUserId: '',
  forbiddenContent: '',
  forbiddenTab: 0,
  selectedFeedbackReason: '广告营销',
});

/** Moderators ban the sender of a message, everybody else reports him. */
@Component({
  selector: 'forbidden-words',
  imports: [DateFormatPipe, Icon, Sheet],
  templateUrl: './forbidden-words.html',
  styles: `
    .k-cell {
      width: 100%;
    }
    .k-cell.is-on {
      font-weight: var(--k-strong);
      color: var(--k-red);
    }
    .since {
      margin-bottom: var(--k-2);
      font-size: var(--k-fs-note);
      text-align: center;
      color: var(--k-text-3);
    }
    .tick {
      display: flex;
      margin-left: auto;
    }
  `,
})
export class ForbiddenWords implements OnInit {
  readonly #userCenter = inject(UserCenterService);
  readonly #alertService = inject(AlertService);

  readonly forbiddenInfo = input.required<ForbiddenInfo>();
  readonly isModerator = input(false);
  readonly userId = input(0);
  readonly modalId = input<string>();

  /**
   * Ban values are numbers and reasons are strings; choose() tells them apart by that type alone.
   */
  protected readonly options = computed<{ value: Id; text: string }[]>(() => (this.isModerator() ? BANS : REASONS));
  protected readonly chosen = signal<Id>(0);
  protected readonly registerTime = signal<Id | undefined>(undefined);

  /**
   * Required inputs can't be read in the constructor yet, so the last choice is restored here.
   */
  ngOnInit(): void {
    const { forbiddenTab, selectedFeedbackReason } = this.forbiddenInfo();
    this.chosen.set(this.isModerator() ? forbiddenTab : selectedFeedbackReason);
    if (this.isModerator()) void this.getMemberRegisterTime();
  }

  async getMemberRegisterTime(): Promise<void> {
    try {
      const { time } = await this.#userCenter.queryRegisterTime(this.forbiddenInfo().forbiddenUserId);
      this.registerTime.set(time);
    } catch (error) {
      // The time is only extra information: after a failure it stays undefined and the ban can
      // still be submitted.
      void tellFailure(this.#alertService, error, undefined, '查询发生异常');
    }
  }

  /**
   * Writing into the object notifies no signal, so the chosen signal has to be set as well for the
   * view to follow.
   */
  protected choose(value: Id): void {
    this.chosen.set(value);
    if (typeof value === 'number') this.forbiddenInfo().forbiddenTab = value;
    else this.forbiddenInfo().selectedFeedbackReason = value;
  }

  protected readonly submitForbiddenWords = oneAtATime(() => (this.isModerator() ? this.#ban() : this.#report()));

  async #ban(): Promise<void> {
    const { forbiddenUserId, forbiddenTab } = this.forbiddenInfo();
    try {
      const { result } = await this.#userCenter.chatUserForbiddenWords(forbiddenUserId, forbiddenTab, this.userId());
      void this.#alertService.msg(result ? '操作成功' : '系统异常');
      // Without a result the dialog stays open with its choice, ready for another try.
      if (result) this.close();
    } catch (error) {
      console.warn('ban', error);
    }
  }

  async #report(): Promise<void> {
    const { forbiddenUserId, selectedFeedbackReason, forbiddenContent } = this.forbiddenInfo();
    // User 15 reported for "hi" with the first reason gives "用户:15 - 原因:广告营销 - 发言内容:hi".
    const content = `用户:${forbiddenUserId} - 原因:${selectedFeedbackReason} - 发言内容:${forbiddenContent}`;
    try {
      // Must come before the success message and the closing: if it throws, the failure is told
      // and the dialog stays.
      accepted(await this.#userCenter.chatFeedBack(content, CHAT));
      void this.#alertService.msg('举报成功', 'short');
      this.close();
    } catch (error) {
      void tellFailure(this.#alertService, error, 'short');
    }
  }

  protected close(): void {
    void this.#alertService.closeDialog(this.modalId());
  }
}
