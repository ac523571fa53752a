/*
 * Shows interpretation videos in a swipeable feed and decides by page type where their ids come
 * from. On opening, the list begins with videos handed over by the previous page, with the one
 * from the route, or empty; FeedList then calls #load for further pages when the feed reports its
 * end. The position is shared with the feed, and the slides compare it with their own index.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { Absence } from '@app/core/screens/after-absence';
import { ShownPage } from '@app/core/screens/shown-page';
import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { FeedList } from './feed-list';
import { SwipeTip } from './swipe-tip';
import { VideoFeed } from './video-feed';
import { VideoJieduService } from '../videos/video-jiedu-service';
import { VideoJieduItemComponent } from './video-jiedu-item';

const PageType = { all: 1, expert: 2, one: 3, oneThenAll: 4 } as const;
const TIP_KEY = 'video_show_tip_cache';

/** Video interpretations, each as large as the screen. */
@Component({
  selector: 'video-jiedu-list',
  imports: [EmptyBlock, Icon, NavPopDirective, SwipeTip, VideoFeed, VideoJieduItemComponent],
  template: `
    <button class="k-icon-btn back" aria-label="返回" navPop><k-icon name="chevron-back" /></button>
    @if (list.ids().length > 0) {
      <video-feed [ids]="list.ids()" [(position)]="position" (atEnd)="more()">
        <ng-template let-id let-index="index">
          <video-jiedu-item [id]="id" [itemIndex]="index" [activeIndex]="position()" [shown]="shown()" />
        </ng-template>
      </video-feed>
    } @else {
      <k-empty-block class="empty is-night" [loading]="list.next.busy()" [failed]="list.failed()" (retry)="more()" />
    }
    @if (showTip()) {
      <swipe-tip words="向上滑动可切换视频解读" (done)="closeTip()" />
    }
  `,
  styleUrl: './feed-page.css',
})
export class VideoJieduListPage extends ShownPage implements OnInit {
  readonly #videos = inject(VideoJieduService);
  readonly #storage = inject(StorageService);
  readonly #absence = inject(Absence);
  /** Gone once the page is open. */
  readonly #handedOver = this.#videos.pageParamsTemp;

  /** No video plays on in a pocket. */
  override readonly shown = computed(() => this.entered() && !this.#absence.isAway());
  readonly pageType = input<string | number>();
  readonly id = input<string>();
  readonly expertId = input<string>();

  protected readonly position = signal(0);
  /**
   * Shown until closeTip has stored its mark.
   */
  protected readonly showTip = signal(!this.#storage.get(TIP_KEY));
  protected readonly list = new FeedList(page => this.#load(page));

  /**
   * Handed-over videos came from pages up to pn, so the next request is for pn + 1. In the other
   * cases the list stays at page 0 and page 1 is asked for at once.
   */
  ngOnInit(): void {
    const id = this.id();
    const { jieduList = [], index = 0, pn = 1 } = this.#handedOver;
    if (this.#type === PageType.expert && jieduList.length > 0) {
      this.list.startWith(
        jieduList.map(video => video.id),
        pn,
      );
      // Kept inside the list: index 7 with 5 videos becomes 4.
      this.position.set(Math.min(index, jieduList.length - 1));
      // No swipe will arrive at the last one.
      if (index >= jieduList.length - 1) void this.more();
      return;
    }
    // The opened video stays first; should page 1 bring it again, FeedList drops the second one.
    if (id && this.#type !== PageType.all) this.list.startWith([id]);
    void this.more();
  }

  /**
   * A feed of one video asks for nothing more, whether its end is reached or retry is tapped.
   */
  protected async more(): Promise<void> {
    if (this.#type !== PageType.one) await this.list.next();
  }

  protected closeTip(): void {
    this.showTip.set(false);
    this.#storage.set(TIP_KEY, 1);
  }

  /**
   * Route values may be strings: '4' becomes 4. A missing value, 0 or one that is no number means
   * all.
   */
  get #type(): number {
    return Number(this.pageType()) || PageType.all;
  }

  /**
   * What is thrown here lands in FeedList.next, which marks the failure and stays on the same
   * page, so the next call repeats it.
   */
  async #load(page: number): Promise<readonly Id[]> {
    if (this.#type === PageType.expert) {
      const { list = [] } = accepted(await this.#videos.queryExpertVideos(page, this.expertId() ?? 0));
      return list.map(({ id }) => id);
    }
    const opened = this.id();
    const { data = [], hasNext } = accepted(
      await this.#videos.queryAllVideoList(page, this.#type === PageType.oneThenAll && opened ? [opened] : []),
    );
    // Only an explicit false ends the feed; without the field an empty page does. The ids of this
    // last page are still added, as FeedList checks for the end before loading.
    if (hasNext === false) this.list.end();
    return data;
  }
}
