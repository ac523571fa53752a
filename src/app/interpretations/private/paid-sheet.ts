/*
 * Lays out a sheet of paid texts: the expert's button, a heading, the rows projected by the host,
 * a link to more, and the agreement at the foot. It loads nothing and closes nothing itself. The
 * host feeds it through inputs and acts on its outputs, as ReplayJieduListComponent does.
 */
import { Component, input, output } from '@angular/core';

import { AgreeLine, type ProtocolAgreement, type ProtocolLink } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { Sheet } from '@app/ui/sheet/sheet';

const LINKS: ProtocolLink[] = [{ name: '《专家推荐服务协议》', path: '/public/formalExpertProtocol' }];

/** What an expert sells, from below: himself, the rows that the element holds, and the agreement. */
@Component({
  selector: 'paid-sheet',
  imports: [AgreeLine, EmptyBlock, Icon, Sheet, UserIconComponent],
  template: `
    <k-sheet heading="付费解读" (dismiss)="dismiss.emit()">
      @if (expert(); as expert) {
        <button class="author" (click)="visit.emit()">
          <span class="k-face"><user-icon [src]="expert.icon" errorSrc="assets/img/user_img.png" /></span>
          <span
            ><b class="k-cut">{{ expert.name }}</b
            >{{ expert.about }}</span
          >
        </button>
      }
      <h2>{{ heading() }}</h2>
      <ng-content />
      @if (isEmpty()) {
        <k-empty-block empty="暂无解读" [loading]="loading()" />
      }
      <button class="k-text-btn" (click)="more.emit()">更多解读<k-icon name="chevron-forward" /></button>
      <agree-line sheetFoot words="解锁即同意" [agreement]="agreement()" [links]="links" />
    </k-sheet>
  `,
  styleUrl: './paid-sheet.css',
})
export class PaidSheet {
  /**
   * May arrive later than the rows, or not at all: until then the author's button is left out.
   */
  readonly expert = input<{ name?: string; icon?: string; about?: string }>();
  readonly heading = input.required<string>();
  /**
   * The rows are projected, so the host has to say whether there are any. `loading` reaches only
   * the empty block, so it has no effect while this is false.
   */
  readonly isEmpty = input.required<boolean>();
  readonly loading = input.required<boolean>();
  readonly agreement = input.required<ProtocolAgreement>();
  readonly visit = output();
  readonly more = output();
  readonly dismiss = output();
  /**
   * A template sees only members of its class, so the constant is passed through here.
   */
  protected readonly links = LINKS;
}
