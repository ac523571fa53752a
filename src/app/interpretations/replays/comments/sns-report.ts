/*
 * Shows a sheet in which the user picks one of five reasons and confirms a step against a comment
 * or its author. The opener passes the comment and a code from 1 to 4, and that code selects the
 * wording, how much of the comment appears and which request goes out. Confirming needs a reason
 * first, then sends, shows a toast and closes with a flag. The opener turns that flag into a
 * boolean, so its caller can tell a finished step from a sheet that was merely dismissed.
 */
import { Component, computed, inject, input, signal } from '@angular/core';

import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { SnsService } from '@app/messages';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { Sheet } from '@app/ui/sheet/sheet';

import type { SnsReplyInfo } from './sns-reply-info';

/**
 * The numbers are keys of REPORT_WORDS and cases in #send, so a new step needs an entry in both.
 */
export const ReportType = { report: 1, mute: 2, block: 3, remove: 4 } as const;
/**
 * Comes out as 1 | 2 | 3 | 4, because `as const` keeps the literal values.
 */
export type ReportTypeCode = (typeof ReportType)[keyof typeof ReportType];

export const REPORT_WORDS: Record<ReportTypeCode, string> = { 1: '举报', 2: '禁言', 3: '拉黑', 4: '删除' };
const REASONS = [
  '辱骂或地域攻击，恶意扰乱社区秩序',
  '违规发布联系方式',
  '发布色情文字、图片',
  '发布违反法律法规、涉及敏感词汇的内容',
  '违规发布广告内容',
];
/**
 * The template spells out the same 7 days as fixed text, so the two have to change together.
 */
const MUTED_DAYS = 7;

/**
 * Drops img tags and keeps all other markup: 'a<img src="x">b' becomes 'ab'. The lazy `.*?` ends
 * each match at the nearest `>`, so text between two pictures survives.
 */
export const withoutPictures = (content: string): string => content.replace(/<img.*?>/gi, '');

/** Reports a comment, or takes steps against it or its author: for one of five reasons. */
@Component({
  selector: 'page-sns-report',
  imports: [Icon, Sheet, UserIconComponent],
  template: `
    @let comment = reportItem();
    <k-sheet [heading]="word()" (dismiss)="close()">
      <div class="k-expert">
        <span class="k-face"><user-icon [src]="comment.headUrl" errorSrc="assets/img/user_img.png" /></span>
        <b class="k-expert-name k-cut">{{ comment.author }}</b>
      </div>
      @if (type() === types.mute) {
        <p class="about">处罚：禁言用户7天</p>
      } @else if (type() !== types.block) {
        <p class="about">{{ text() }}</p>
        <small>{{ comment.publishTime }}</small>
      }
      <h2>选择类型</h2>
      @for (name of reasons; track name) {
        <button class="reason" [attr.aria-pressed]="reason() === $index + 1" (click)="reason.set($index + 1)">
          {{ name
          }}<k-icon [class.is-on]="reason() === $index + 1" [name]="reason() === $index + 1 ? 'checkmark-circle' : 'ellipse-outline'" />
        </button>
      }
      <button class="k-btn" sheetFoot [disabled]="reportSubmit.busy()" (click)="reportSubmit()">确认{{ word() }}</button>
    </k-sheet>
  `,
  styles: `
    .about {
      max-height: 96px;
      margin-top: var(--k-2);
      overflow: auto;
      overflow-wrap: anywhere;
    }
    small {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    h2 {
      margin-top: var(--k-4);
      font-size: var(--k-fs-body);
      font-weight: var(--k-strong);
    }
    .reason {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 48px;
      padding: 0;
      border: 0;
      border-bottom: 1px solid var(--k-line);
      background: none;
      font: inherit;
      text-align: left;
      color: inherit;
    }
    k-icon {
      flex: none;
      font-size: 20px;
      color: var(--k-text-off);
    }
    .is-on {
      color: var(--k-brand);
    }
  `,
})
export class SnsReportComponent {
  readonly #sns = inject(SnsService);
  readonly #alert = inject(AlertService);

  readonly reportItem = input.required<SnsReplyInfo>();
  readonly type = input<ReportTypeCode>(ReportType.report);
  readonly modalId = input('');

  protected readonly types = ReportType;
  protected readonly reasons = REASONS;
  /** From 1; 0 before one is chosen. */
  protected readonly reason = signal(0);
  /**
   * Serves as the heading, as the end of the button's label and as the toast after success.
   */
  protected readonly word = computed(() => REPORT_WORDS[this.type()]);
  protected readonly text = computed(() => withoutPictures(this.reportItem().content));

  readonly reportSubmit = oneAtATime(async () => {
    // Reasons count from 1, so 0 can only mean that none is chosen, and nothing is sent.
    if (!this.reason()) {
      void this.#alert.msg('请选择理由');
      return;
    }
    // A failure leaves the sheet open with the chosen reason, so the user can try again.
    try {
      accepted(await this.#send());
    } catch (error) {
      void tellFailure(this.#alert, error);
      return;
    }
    // Closes when the toast has gone; until then the button stays busy.
    await this.#alert.msg(this.word());
    await this.close({ flag: true });
  });

  /**
   * Reporting and removing act on the comment and take its id; muting and blocking act on the
   * author and take memberId. Mixing them up would hit an unrelated record, and the compiler would
   * not notice, as both are numbers.
   */
  #send(): Promise<ApiAnswer> {
    const { id, memberId } = this.reportItem();
    const reason = this.reason();
    switch (this.type()) {
      case ReportType.report:
        return this.#sns.reportSubmit(id, reason);
      case ReportType.mute:
        return this.#sns.gagUserSubmit(memberId, reason, MUTED_DAYS);
      case ReportType.block:
        return this.#sns.forbidUserSubmit(memberId, reason);
      case ReportType.remove:
        return this.#sns.deleteSubmit(id, reason);
    }
  }

  /**
   * Dismissing the sheet passes no result, so the flag stays unset and openSnsReport answers
   * false.
   */
  protected async close(result: { flag?: boolean } = {}): Promise<void> {
    await this.#alert.closeDialog(this.modalId(), result);
  }
}

/** Answers whether it was done. */
export async function openSnsReport(alertService: AlertService, reportItem: SnsReplyInfo, type: ReportTypeCode): Promise<boolean> {
  // A missing result and a missing flag both become false.
  return !!(await alertService.createModal<{ flag?: boolean }>(SnsReportComponent, { reportItem, type }))?.flag;
}
