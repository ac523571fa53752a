import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { AgreeLine, ProtocolAgreement, type ProtocolLink } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { Sheet } from '@app/ui/sheet/sheet';

import type { VideoJdItem, VideoJieduInfo } from '../video-info';
import { VideoJieduService } from '../video-jiedu-service';
import { VideoJdListItemComponent } from './video-jd-list-item';

const LINKS: ProtocolLink[] = [{ name: '《专家推荐服务协议》', path: '/public/formalExpertProtocol' }];
const MOST = 15;

/** The texts that the expert of a video sells. */
@Component({
  selector: 'video-jiedu-item-list',
  imports: [AgreeLine, EmptyBlock, Icon, Sheet, UserIconComponent, VideoJdListItemComponent],
  template: `
    @let video = interpretation();
    <k-sheet heading="付费解读" (dismiss)="close()">
      <button class="author" (click)="goExertHome(1)">
        <span class="k-face"><user-icon [src]="video.icon" errorSrc="assets/img/user_img.png" /></span>
        <span
          ><b class="k-cut">{{ video.expertName }}</b
          >{{ video.expert_description }}</span
        >
      </button>
      <h2>{{ count() ?? 0 }}篇在售付费解读</h2>
      @for (item of list(); track item.id) {
        <page-video-jd-list-item [item]="item" [protoCon]="agreement" (paySuccess)="load()" />
      } @empty {
        <k-empty-block empty="暂无解读" [loading]="loading()" />
      }
      <button class="k-text-btn" (click)="goExertHome(2)">更多解读<k-icon name="chevron-forward" /></button>
      <agree-line sheetFoot words="解锁即同意" [agreement]="agreement" [links]="links" />
    </k-sheet>
  `,
  styleUrl: '../../private/paid-list.css',
})
export class VideoJieduItemListComponent implements OnInit {
  readonly #videos = inject(VideoJieduService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly interpretation = input.required<VideoJieduInfo>();
  readonly count = input<number>();
  readonly modalId = input('');

  protected readonly list = signal<readonly VideoJdItem[]>([]);
  protected readonly loading = signal(true);
  protected readonly agreement = new ProtocolAgreement();
  protected readonly links = LINKS;

  constructor() {
    forEachUser(() => void this.load());
  }

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    try {
      this.list.set(accepted(await this.#videos.queryExpertTexts(1, this.interpretation().expertId, MOST)).list ?? []);
    } catch (error) {
      void tellFailure(this.#alert, error);
    } finally {
      this.loading.set(false);
    }
  }

  protected async goExertHome(tab: number): Promise<void> {
    await this.close();
    void this.#nav.push('VideoExpertHome', { expertId: this.interpretation().vmoxMemberId, tab });
  }

  protected async close(): Promise<void> {
    await this.#alert.modalInstance.get(this.modalId())?.dismiss();
  }
}

export async function openVideoJieduItemList(alertService: AlertService, interpretation: VideoJieduInfo, count?: number): Promise<void> {
  await alertService.createModal(VideoJieduItemListComponent, { interpretation, count });
}
