import { Component, inject } from '@angular/core';

import { PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { type AllVideoJdItem, VideoJieduService } from './video-jiedu-service';
import { VideoCover } from './video-cover';

const GENERAL_FEED = 4;

/** All video interpretations, the newest first. Its host refreshes it through `list`. */
@Component({
  selector: 'all-video-jd-list',
  imports: [Icon, ListEnd, ListState, UserIconComponent, VideoCover],
  template: `
    <k-list-state empty="暂无数据哦" [list]="list" />
    <div class="cards">
      @for (video of list.rows(); track video.id) {
        <article>
          <button class="video" (click)="toVideoList(video)">
            <video-cover [video]="video" />
          </button>
          <button class="author" (click)="goExpertHome(video)">
            <span class="face"><user-icon [src]="video.icon" errorSrc="assets/img/user_img.png" /></span>
            <span class="k-cut">{{ video.nickName }}</span>
            <k-icon name="eye-outline" />{{ video.lookerCount ?? 0 }}
          </button>
        </article>
      }
    </div>
    <k-list-end [list]="list" />
  `,
  styleUrl: './all-video-jd-list.css',
})
export class AllVideoJdListComponent {
  readonly #nav = inject(NavService);
  readonly #service = inject(VideoJieduService);

  readonly list = new PagedList<AllVideoJdItem>(async page => {
    const { data = [], hasNext = false } = await this.#service.queryAllVideoZmtList(page);
    return { rows: data, hasNext };
  });

  constructor() {
    this.list.first().catch((error: unknown) => console.error(error));
  }

  protected toVideoList({ id }: AllVideoJdItem): void {
    void this.#nav.push('VideoJieduList', { id, pageType: GENERAL_FEED });
  }

  protected goExpertHome({ vmoxMemberId }: AllVideoJdItem): void {
    void this.#nav.push('VideoExpertHome', { expertId: vmoxMemberId });
  }
}
