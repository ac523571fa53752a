/*
 * Shows a dialog of contact ways and turns the way it was closed into a yes or no for the caller.
 * `openServiceContact` opens it and waits; a button calls `close`, whose argument travels through
 * the alert service back to that waiting promise. Just the feedback button passes `true`; the
 * shade and the last button leave the default `false`. The feedback form isn't opened here, so the
 * caller has to act on a yes.
 */
import { Component, inject, input, signal } from '@angular/core';

import { promotionDefaults } from '@app/core/config/promotion';
import { AlertService } from '@app/core/overlays/alert-service';
import { ContactCard } from '@app/ui/contact-card/contact-card';
import { Icon } from '@app/ui/icon/icon';

/** How to reach the customer service: by phone, in writing or in WeChat. */
@Component({
  selector: 'service-contact-modal',
  imports: [ContactCard, Icon],
  template: `
    <div class="k-shade" (click)="close()"></div>
    <section class="k-confirm" role="dialog" aria-modal="true" aria-label="联系客服">
      <h3 class="k-confirm-title"><k-icon name="happy-outline" /> 如有疑问，请联系客服或管家</h3>
      <p class="words">我们将竭诚为您服务</p>
      <div class="k-cell">
        <k-icon name="headset-outline" /> 客户服务电话
        <span class="k-cell-end phone">
          @if (contact().tel) {
            <a [href]="'tel:' + contact().tel">{{ contact().telStr }}</a>
          }
          <small>服务时间：09:00~18:00</small>
        </span>
      </div>
      <button class="k-cell" (click)="close(true)">
        <k-icon name="create-outline" /> 意见反馈<span class="k-cell-end"><k-icon name="chevron-forward" /></span>
      </button>
      @if (!contact().noWx) {
        <button class="k-cell" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
          <k-icon name="logo-wechat" /> 微信联系管家<span class="k-cell-end">{{ isOpen() ? '收起' : '展开' }}联系方式</span>
        </button>
        @if (isOpen()) {
          <contact-card label="微信号添加：" copyText="复制" saveText="保存二维码" hint="保存二维码图片后&#10;微信内打开识别" />
        }
      }
      <div class="k-confirm-acts"><button class="k-btn" (click)="close()">我知道了</button></div>
    </section>
  `,
  styles: `
    .k-confirm {
      max-height: 90vh;
      overflow-y: auto;
    }
    .words {
      margin-bottom: var(--k-2);
      text-align: center;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    .k-cell {
      width: 100%;
      white-space: nowrap;
    }
    .phone {
      display: grid;
      white-space: normal;
      text-align: right;
    }
    a {
      color: var(--k-brand);
    }
  `,
  host: { class: 'k-middle' },
})
export class ServiceContactModalComponent {
  readonly #alert = inject(AlertService);
  readonly modalId = input('');
  /**
   * The phone row needs `tel` for its link and shows `telStr` as its text, so the two can differ
   * in form. A set `noWx` removes the whole WeChat part.
   */
  protected readonly contact = promotionDefaults;
  protected readonly isOpen = signal(false);

  protected close(wantsToWrite = false): void {
    void this.#alert.closeDialog(this.modalId(), wantsToWrite);
  }
}

/** Answers whether the user wants to write to the customer service. */
export async function openServiceContact(alertService: AlertService): Promise<boolean> {
  // `!!` makes a dialog that ends without a result count as no, so the caller gets a real boolean.
  return !!(await alertService.createModal<boolean>(ServiceContactModalComponent, {}, true, 'service-contact'));
}
