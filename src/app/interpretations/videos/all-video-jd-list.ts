/*
 * Shows a grid of videos from many experts, with a line below each cover that names the expert and
 * the number of viewers. The paged list asks the service for one page at a time, and the
 * constructor starts the first. A tap on a cover opens the feed at that video, a tap on the line
 * opens the expert's page.
 */
import { Component, inject } from '@angular/core';

import { PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { VideoGrid } from './video-grid';
import { type AllVideoJdItem, VideoJieduService } from './video-jiedu-service';

/**
 * Goes with the video's id alone. No list is left in the service for the feed, as `toVideoPage`
 * does.
 */
const GENERAL_FEED = 4;

/** All video interpretations, the newest first. Its host refreshes it through `list`. */
@Component({
  selector: 'all-video-jd-list',
  imports: [Icon, UserIconComponent, VideoGrid],
  template: `
    <video-grid empty="暂无数据哦" [list]="list" (choose)="toVideoList($event)">
      <ng-template let-video>
        <button (click)="goExpertHome(video)">
          <span class="face"><user-icon [src]="video.icon" errorSrc="assets/img/user_img.png" /></span>
          <span class="k-cut">{{ video.nickName }}</span>
          <k-icon name="eye-outline" />{{ video.lookerCount ?? 0 }}
        </button>
      </ng-template>
    </video-grid>
  `,
  styles: `
    :host {
      display: contents;
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--k-1);
      width: 100%;
      height: var(--k-hit);
      padding: 0;
      background: none;
      font-size: var(--k-fs-meta);
      text-align: left;
      color: var(--k-text-3);
    }
    button:active {
      opacity: 0.6;
    }
    .face {
      flex: none;
      width: 20px;
      height: 20px;
    }
    .k-cut {
      flex: 1;
    }
  `,
})
export class AllVideoJdListComponent {
  readonly #nav = inject(NavService);
  readonly #service = inject(VideoJieduService);

  readonly list = new PagedList<AllVideoJdItem>(async page => {
    // An answer without these fields counts as an empty last page.
    const { data = [], hasNext = false } = await this.#service.queryAllVideoZmtList(page);
    return { rows: data, hasNext };
  });

  constructor() {
    // Nobody awaits the constructor, so a failure is caught and logged here.
    this.list.first().catch((error: unknown) => console.error(error));
  }

  protected toVideoList({ id }: AllVideoJdItem): void {
    void this.#nav.push('VideoJieduList', { id, pageType: GENERAL_FEED });
  }

  protected goExpertHome({ vmoxMemberId }: AllVideoJdItem): void {
    // The expert's page takes `vmoxMemberId` as its `expertId`; the video's own `id` would not
    // find him.
    void this.#nav.push('VideoExpertHome', { expertId: vmoxMemberId });
  }
}
