import { Component, computed, effect, inject, input } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { SessionStorageService } from '@app/core/storage/storage-service';
import type { ProtocolAgreement } from '@app/service_center';

import type { ZxJieduItem } from '../../jiedu-info';
import { PaidText } from '../../private/paid-text';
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
  imports: [PaidText],
  template: `
    <paid-text [item]="item()" [words]="words" (choose)="open()">
      @if (refunds()) {
        <i class="k-tag is-gold">不中退金币</i>
      }
    </paid-text>
  `,
  styles: `
    :host(:not(:first-of-type)) {
      display: block;
      border-top: 1px solid var(--k-line);
    }
  `,
})
export class VideoJdListItemComponent extends PaidTextRow {
  readonly #videos = inject(VideoJieduService);
  readonly #session = inject(SessionStorageService);

  /** Shared by the rows of a list that asks for a tick. */
  readonly protoCon = input<ProtocolAgreement>();
  protected readonly words = { looked: '立即查看', free: '免费', take: '立即查看' };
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
    // Who gives up the login gives up the text.
    void this.login.popupClosed().then(() => this.login.isLogin() || this.#session.remove(WAITING_KEY));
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
