/*
 * Opens the way to an application: it shows what an expert gains and lets the member begin after
 * agreeing to the protocol. It sends nothing itself; the parent learns through begin that the form
 * may be shown.
 */
import { Component, inject, output } from '@angular/core';

import { NavPopDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { AgreeLine, ProtocolAgreement, type ProtocolLink } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';

/**
 * The name is used in the agreement line and again in the prompt of applyRightNow, so both speak
 * of the same document.
 */
const PROTOCOL: ProtocolLink = { name: '《战绩红人付费推荐协议》', path: '/public/expertProtocol' };

/** What becoming an expert is good for, and the agreement to it. */
@Component({
  selector: 'page-apply-start',
  imports: [AgreeLine, Icon, NavPopDirective],
  template: `
    <div class="k-kickoff k-night">
      <button class="k-icon-btn" aria-label="关闭" navPop><k-icon name="close" /></button>
      <div class="k-pitch"><k-icon name="trophy-outline" /></div>
    </div>
    <div class="k-login-body">
      <h1 class="k-login-title">当红人，发推荐赚收益</h1>
      <p class="k-login-note">成为战绩红人后可发布付费推荐，其他用户查看您的推荐<br />即可获得高达30%收益分成</p>
      <button class="k-btn" (click)="applyRightNow()">立即申请</button>
      <agree-line [agreement]="agreement" words="我已经阅读并同意" [links]="links" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      background: var(--k-surface);
    }
    .k-kickoff > .k-icon-btn {
      position: absolute;
      z-index: 1;
      top: var(--ion-safe-area-top, 0px);
      right: 0;
    }
    .k-kickoff > .k-icon-btn ::ng-deep .k-ico {
      font-size: 23px;
    }
  `,
})
export class ApplyStart {
  readonly #alert = inject(AlertService);
  readonly begin = output();
  /**
   * One object for both sides: the agreement line gets it as an input, and applyRightNow reads
   * agree from it.
   */
  protected readonly agreement = new ProtocolAgreement();
  protected readonly links = [PROTOCOL];

  /**
   * Without the agreement begin is not emitted. The result of ask() isn't used, so answering the
   * prompt doesn't start the application by itself.
   */
  protected applyRightNow(): void {
    if (this.agreement.agree) this.begin.emit();
    else void this.#alert.ask(`请阅读并同意\n${PROTOCOL.name}`);
  }
}
