/*
 * Lists what one expert sells, page after page, as rows in a card. A row that reports a payment
 * makes the list start again from its first page.
 */
import { Component, inject, input, type OnInit } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';

import { VideoJdListItemComponent } from '../paid/video-jd-list-item';
import type { VideoJdItem } from '../video-info';
import { VideoJieduService } from '../video-jiedu-service';

/** The texts that an expert sells beside his videos. */
@Component({
  selector: 'page-video-expert-home-jd',
  imports: [ListEnd, ListState, VideoJdListItemComponent],
  template: `
    <k-list-state empty="暂无解读内容哦" [list]="list" />
    @if (list.rows().length > 0) {
      <div class="k-card">
        @for (item of list.rows(); track item.id) {
          <page-video-jd-list-item [item]="item" (paySuccess)="reload()" />
        }
      </div>
    }
    <k-list-end [list]="list" />
  `,
})
export class VideoExpertHomeJdComponent implements OnInit {
  readonly #videos = inject(VideoJieduService);
  readonly memberId = input.required<number>();

  readonly list = new PagedList<VideoJdItem>(async page => {
    const { list: rows = [] } = accepted(await this.#videos.queryExpertTexts(page, this.memberId()));
    // The service sends no end mark, so a page without rows is the end. With 45 texts the pages
    // bring 20, 20 and 5 rows, and the fourth, empty one ends the list.
    return { rows, hasNext: rows.length > 0 };
  });

  /**
   * `memberId` is a required input and cannot be read in the constructor.
   */
  ngOnInit(): void {
    this.reload();
  }

  protected reload(): void {
    this.list.first().catch((error: unknown) => console.error(error));
  }
}
