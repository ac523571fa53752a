import { Component, computed, effect, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import type { ApiAnswer } from '@app/core/http/answers';
import { SessionStorageService } from '@app/core/storage/storage-service';
import type { ProtocolAgreement } from '@app/service_center';

import type { ZxJieduItem } from '../../jiedu-info';
import { PaidTextRow } from '../../private/paid-text-row';
import type { VideoJdItem } from '../video-info';
import { VideoJieduService } from '../video-jiedu-service';

/** The text whose unlocking waits for a login. */
export const WAITING_KEY = 'video_jiedu_auto_confirm';
const OF_VIDEO_FEED = 1;
const UNTIL_DRAWN = 100;

/** A text that an expert sells beside his videos. It goes on by itself where a login interrupted it. */
@Component({
  selector: 'page-video-jd-list-item',
  imports: [DateFormatPipe],
  template: `
    @let jiedu = item();
    <article role="button" tabindex="0" (click)="open()" (keydown.enter)="open()">
      <b>{{ jiedu.title }}</b>
      <p>
        @if (refunds()) {
          <i class="k-tag is-gold">不中退金币</i>
        }
        <span>{{ jiedu.sellEndTime | dateFormat: 'MM-dd HH:mm' }}截止</span>
        @if (jiedu.looked) {
          <i class="k-btn is-small is-quiet">立即查看</i>
        } @else if (jiedu.sellEnd) {
          <i class="k-btn is-small is-plain">已截止</i>
        } @else {
          <em>{{ jiedu.price ? jiedu.price + '金币' : '免费' }}</em>
          <i class="k-btn is-small" [class.is-pay]="jiedu.price" [class.is-quiet]="!jiedu.price">{{
            jiedu.price ? '立即解锁' : '立即查看'
          }}</i>
        }
      </p>
    </article>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--k-3) 0;
    }
    :host(:not(:first-of-type)) {
      border-top: 1px solid var(--k-line);
    }
    b {
      font-weight: var(--k-strong);
    }
    p {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      min-height: 36px;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    span {
      flex: 1;
    }
    em {
      font-style: normal;
      color: var(--k-win);
    }
    .k-btn {
      flex: none;
      width: auto;
      font-style: normal;
    }
  `,
})
export class VideoJdListItemComponent extends PaidTextRow {
  readonly #videos = inject(VideoJieduService);
  readonly #session = inject(SessionStorageService);

  /** Shared by the rows of a list that asks for a tick. */
  readonly protoCon = input<ProtocolAgreement>();
  protected readonly payment = { feeEntry: OF_VIDEO_FEED };
  protected readonly refunds = computed(() => !!(this.item() as VideoJdItem).notWinRefund);

  constructor() {
    super();
    effect(onCleanup => {
      // After the login the list brings a fresh record, which may be paid for already.
      this.item();
      const timer = setTimeout(() => void this.#goOn(), UNTIL_DRAWN);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected freePay({ id }: ZxJieduItem): Promise<ApiAnswer> {
    return this.#videos.freePay(id);
  }

  protected override goLogin(): void {
    this.#session.set(WAITING_KEY, this.item().id);
    super.goLogin();
  }

  protected override mayPay(): boolean {
    const agreement = this.protoCon();
    if (!agreement || agreement.agree) return true;
    agreement.toShowTip();
    return false;
  }

  async #goOn(): Promise<void> {
    if (!this.login.isLogin() || this.#session.get(WAITING_KEY) !== String(this.item().id)) return;
    await this.login.popupClosed();
    // Once: a row drawn again must not open by itself.
    this.#session.remove(WAITING_KEY);
    void this.open();
  }
}
