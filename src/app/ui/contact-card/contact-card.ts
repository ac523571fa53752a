/*
 * Shows the contact from `promotionDefaults` with one button that copies its number and one that
 * saves its QR picture. Copying tells the user of success and failure alike; saving shows a
 * message only on failure and leaves success to the parent through `saved`. The wording comes from
 * inputs with defaults, so a parent can change it without touching the actions.
 */
import { Component, inject, input, output, signal } from '@angular/core';

import { promotionDefaults } from '@app/core/config/promotion';
import { AlertService } from '@app/core/overlays/alert-service';
import { DownloadService } from '@app/core/pictures/download-service';
import { ClipboardService } from '@app/platform/clipboard';

/** The customer service in WeChat: its id to copy and its QR picture to save. */
@Component({
  selector: 'contact-card',
  template: `
    <button class="id" (click)="copy()">
      <span
        >{{ label() }}<strong>{{ contact().wxNumber }}</strong></span
      >
      <span class="link">{{ copyText() }}</span>
    </button>
    <img class="code" [src]="broken() ? ownPicture : contact().qrCode" alt="客服微信二维码" (error)="broken.set(true)" />
    <button class="k-text-btn" (click)="save()">{{ saveText() }}</button>
    <p class="hint">{{ hint() }}</p>
  `,
  styleUrl: './contact-card.css',
})
export class ContactCard {
  readonly #alert = inject(AlertService);
  readonly #clipboard = inject(ClipboardService);
  readonly #download = inject(DownloadService);

  readonly label = input('微信号：');
  readonly copyText = input('复制微信号');
  readonly saveText = input('保存到相册');
  readonly hint = input('保存后微信内打开，长按识别二维码');
  readonly saved = output();

  readonly contact = promotionDefaults;
  /**
   * Set when the picture fails to load, and not set back here, so the app's own picture stays.
   * Should that one fail too, the value is already true and nothing loops.
   */
  readonly broken = signal(false);
  readonly ownPicture = 'assets/img/app-img/app_kf_qrcode.jpg';

  async copy(): Promise<void> {
    // Both outcomes become a text, so a refused copy does not throw and one call below shows
    // either.
    const text = await this.#clipboard.copy(this.contact().wxNumber).then(
      () => '复制成功!',
      () => '复制失败!',
    );
    void this.#alert.msg(text);
  }

  async save(): Promise<void> {
    try {
      // Must be awaited before `saved` is emitted: a failed download then jumps to the catch and
      // the parent hears nothing.
      await this.#download.downloadByImageUrl(this.contact().qrCode);
      this.saved.emit();
    } catch (error) {
      console.error('QR picture not saved', error);
      void this.#alert.msg('保存失败!');
    }
  }
}
