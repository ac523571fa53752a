/*
 * Loads one expert's free videos page by page into the shared grid. Beside the rows it remembers
 * the number of the last page that arrived. A tap hands rows, position and page number to the
 * service, so that the feed can begin at the tapped video with the same list.
 */
import { Component, inject, input, type OnInit } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { Icon } from '@app/ui/icon/icon';

import { VideoGrid } from '../video-grid';
import type { VideoJdVideoRow } from '../video-info';
import { VideoJieduService } from '../video-jiedu-service';

/** An expert's free videos. A tap opens the feed among them. */
@Component({
  selector: 'page-vide-expert-home-video-jd',
  imports: [Icon, VideoGrid],
  template: `
    <video-grid empty="暂无解读内容哦" [list]="list" (choose)="goJdDetail($event)">
      <ng-template let-video>
        <small><k-icon name="eye-outline" />{{ video.lookerCount ?? 0 }}</small>
      </ng-template>
    </video-grid>
  `,
  styles: `
    :host {
      display: contents;
    }
    small {
      display: flex;
      align-items: center;
      gap: var(--k-1);
      padding: var(--k-1) 0 var(--k-2);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class VideoExpertHomeVideoJdComponent implements OnInit {
  readonly #videos = inject(VideoJieduService);
  readonly memberId = input.required<number>();
  /**
   * The last page that was accepted, 0 before the first.
   */
  #pages = 0;

  readonly list = new PagedList<VideoJdVideoRow>(async page => {
    const { list: rows = [] } = accepted(await this.#videos.queryExpertVideos(page, this.memberId()));
    // Stands after the check of the answer, so a page that failed is not counted.
    this.#pages = page;
    // An empty page is the end; the answer carries no mark of its own.
    return { rows, hasNext: rows.length > 0 };
  });

  ngOnInit(): void {
    this.list.first().catch((error: unknown) => console.error(error));
  }

  protected goJdDetail(video: VideoJdVideoRow): void {
    // `indexOf` finds the row because the grid emits the very object from `rows()`; a copy would
    // give -1. With three pages of 20 loaded, a tap on the 25th video hands over index 24 and page
    // 3.
    void this.#videos.toVideoPage(this.memberId(), this.list.rows(), this.list.rows().indexOf(video), this.#pages);
  }
}
