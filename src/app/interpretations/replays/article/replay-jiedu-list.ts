import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import type { ExpertInfo } from '@app/core/experts/expert-info';
import { ExpertService } from '@app/core/experts/expert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { AgreeLine, ProtocolAgreement, type ProtocolLink } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { Sheet } from '@app/ui/sheet/sheet';

import type { ZxJieduItem } from '../../jiedu-info';
import { ReplayJieduComponent } from '../../private/replay-jiedu';

const LINKS: ProtocolLink[] = [{ name: '《专家推荐服务协议》', path: '/public/formalExpertProtocol' }];

/** The private interpretations that an expert sells. */
@Component({
  selector: 'replay-jiedu-list',
  imports: [AgreeLine, EmptyBlock, Icon, ReplayJieduComponent, Sheet, UserIconComponent],
  template: `
    <k-sheet heading="付费解读" (dismiss)="close()">
      @if (expert(); as expert) {
        <button class="author" (click)="visitExpert()">
          <span class="k-face"><user-icon [src]="expert.icon" errorSrc="assets/img/user_img.png" /></span>
          <span
            ><b class="k-cut">{{ expert.nickName }}</b
            >{{ expert.describe }}</span
          >
        </button>
      }
      <h2>{{ list().length }}篇付费解读</h2>
      @for (item of list(); track item.id) {
        <replay-jiedu-component [item]="item" (paySuccess)="load()" />
      } @empty {
        <k-empty-block empty="暂无解读" [loading]="loading()" />
      }
      <button class="k-text-btn" (click)="visitExpert()">更多解读 <k-icon name="chevron-forward" /></button>
      <agree-line sheetFoot words="解锁即同意" [agreement]="agreement" [links]="links" />
    </k-sheet>
  `,
  styleUrl: '../../private/paid-list.css',
})
export class ReplayJieduListComponent implements OnInit {
  readonly #experts = inject(ExpertService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly expertId = input.required<number>();
  readonly modalId = input('');

  protected readonly expert = signal<ExpertInfo | undefined>(undefined);
  protected readonly list = signal<readonly ZxJieduItem[]>([]);
  protected readonly loading = signal(true);
  protected readonly agreement = new ProtocolAgreement();
  protected readonly links = LINKS;

  ngOnInit(): void {
    const expert = this.#experts.queryExpertHomeInfoFor650(this.expertId());
    expert.then(
      info => this.expert.set(info),
      (error: unknown) => void tellFailure(this.#alert, error),
    );
    void this.load();
  }

  protected async load(): Promise<void> {
    try {
      this.list.set(await this.#experts.queryExpertReplayJieduList(this.expertId(), 1, 10));
    } catch (error) {
      void tellFailure(this.#alert, error);
    } finally {
      this.loading.set(false);
    }
  }

  protected async visitExpert(): Promise<void> {
    await this.close();
    void this.#nav.push('ExpertHomePage', { expertId: this.expert()?.memberId ?? this.expertId() });
  }

  protected async close(): Promise<void> {
    await this.#alert.modalInstance.get(this.modalId())?.dismiss();
  }
}

export async function openReplayJieduList(alertService: AlertService, expertId: number): Promise<void> {
  await alertService.createModal(ReplayJieduListComponent, { expertId });
}
