/*
 * Explains the member's badge and customer service on two slides in a popup. `openVipIntroduce`
 * passes the right that was tapped, which decides the slide shown first. The slides wait for
 * `ready`, which `#load` sets from the server's answer; until then only the frame and its close
 * button stand. A tap on the frame closes the popup, and the close button relies on its click
 * bubbling up there, while the slides stop theirs.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { promotionDefaults } from '@app/core/config/promotion';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ContactCard } from '@app/ui/contact-card/contact-card';
import { Icon } from '@app/ui/icon/icon';
import { Slides } from '@app/ui/slides/slides';

import { VipService } from '../vip-service';

/** The member's badge, the member's customer service. */
export type WealType = 'hybs' | 'zskf';

const RED_VIP = 3;

/** Explains two rights of members, side by side. */
@Component({
  selector: 'vip-introduce',
  imports: [ContactCard, Icon, Slides],
  template: `
    <div class="frame" role="dialog" aria-modal="true" aria-label="会员权益" (click)="close()">
      @if (ready()) {
        <k-slides [count]="2" [first]="type() === 'zskf' ? 1 : 0" (click)="$event.stopPropagation()">
          <section>
            <k-icon name="diamond" />
            <h2>会员标识</h2>
            <p>会员专属标识，显示在用户中心、聊天室等产品中，彰显与众不同。</p>
            <p class="note">此权益Velqo会员专享。</p>
          </section>
          <section>
            <k-icon name="headset-outline" />
            <h2>专属客服</h2>
            @if (contact().noWx) {
              <p>
                专属客服电话：<a [href]="'tel:' + contact().tel">{{ contact().telStr }}</a>
              </p>
              <p class="note">此权益Velqo会员专享。</p>
            } @else {
              <contact-card label="客服微信：" copyText="复制" saveText="保存二维码" hint="保存二维码图片后微信内打开识别" />
            }
          </section>
        </k-slides>
      }
      <button class="k-icon-btn" aria-label="关闭"><k-icon name="close" /></button>
    </div>
  `,
  styleUrl: './vip-introduce.css',
})
class VipIntroduceComponent implements OnInit {
  readonly #vip = inject(VipService);
  readonly #alert = inject(AlertService);
  /**
   * `zskf` starts on the second slide, index 1, and anything else on the first.
   */
  readonly type = input<WealType>('hybs');
  readonly modalId = input('');

  protected readonly contact = promotionDefaults;
  protected readonly ready = signal(false);

  ngOnInit(): void {
    void this.#load();
  }

  async #load(): Promise<void> {
    try {
      const { wealList } = await this.#vip.getVipWealConfig(RED_VIP);
      // Without a list, or with a first entry whose count is missing or 0, `ready` stays false and
      // no slides are drawn.
      this.ready.set(!!wealList?.[0]?.setMealCount);
    } catch (error) {
      // The failure is told first and awaited; only then does the popup close, as it has nothing
      // to show.
      await tellFailure(this.#alert, error, 1000);
      this.close();
    }
  }

  protected close(): void {
    void this.#alert.closeDialog(this.modalId(), {});
  }
}

/** On the slide of the given right. */
export function openVipIntroduce(alertService: AlertService, type: WealType): void {
  // The popup's answer is of no use to the caller, so nothing is returned or awaited.
  void alertService.createModal(VipIntroduceComponent, { type }, true, 'vip-introduce');
}
