/*
 * Shows replay videos in a swipeable feed, upright or in landscape, and decides by page type which
 * ids are loaded. The list begins with replays handed over, with the one from the route, or empty,
 * and FeedList fetches more through #load when the feed reports its end. Slides follow the shared
 * position; a finished one asks through sliceNext for the next, which the page passes to the feed.
 * The landscape state governs the screen, the slides and what going back means.
 */
import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { Absence } from '@app/core/screens/after-absence';
import { ShownPage } from '@app/core/screens/shown-page';
import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';
import { ScreenOrientation } from '@app/platform/screen-orientation';
import { TouchMoveDirective } from '@app/ui/gestures/touch-move';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { FeedList } from './feed-list';
import { SwipeTip } from './swipe-tip';
import { VideoFeed } from './video-feed';
import type { JieduListItem } from '../interpretation-list/jiedu-list-item';
import { ReplayService } from '../replays/replay-service';
import { VideoReplayDetailComponent } from './video-replay-detail';

const PageType = { all: 1, expert: 2, one: 3, oneThenAll: 4 } as const;
const TIPS_KEY = 'video_replay_show_tip_cache';
/**
 * One past the two tips, so neither is drawn.
 */
const TIPS_SEEN = 3;

/** Replays on video, each as large as the screen. */
@Component({
  selector: 'video-replay-list',
  imports: [EmptyBlock, Icon, SwipeTip, TouchMoveDirective, VideoFeed, VideoReplayDetailComponent],
  template: `
    <button class="k-icon-btn back" aria-label="返回" (click)="back()"><k-icon name="chevron-back" /></button>
    @if (!landscape()) {
      <button class="k-text-btn wide" (click)="turn(true)"><k-icon name="expand-outline" />全屏观看</button>
    }
    @if (list.ids().length > 0) {
      <video-feed touchMove [ids]="list.ids()" [(position)]="position" (atEnd)="more()" (moveLeft)="back()" (moveRight)="back()">
        <ng-template let-id let-index="index">
          <video-replay-detail
            [id]="id"
            [itemIndex]="index"
            [activeIndex]="position()"
            [isLast]="index === list.ids().length - 1"
            [shown]="shown()"
            [landscape]="landscape()"
            (sliceNext)="next()"
          />
        </ng-template>
      </video-feed>
    } @else {
      <k-empty-block class="empty is-night" [loading]="list.next.busy()" [failed]="list.failed()" (retry)="more()" />
    }
    @if (tip() === 1) {
      <swipe-tip words="向上滑动可切换视频解读" button="下一步" (done)="tip.set(2)" />
    } @else if (tip() === 2) {
      <swipe-tip icon="chevron-forward" words="左右滑动可退出视频模式" (done)="closeTip()" />
    }
  `,
  styleUrl: './feed-page.css',
})
export class VideoReplayListPage extends ShownPage implements OnInit {
  readonly #replays = inject(ReplayService);
  readonly #nav = inject(NavService);
  readonly #storage = inject(StorageService);
  readonly #absence = inject(Absence);
  readonly #orientation = inject(ScreenOrientation);
  /** Gone once the page is open. */
  readonly #handedOver = this.#replays.pageParamsTemp;

  /** No video plays on in a pocket. */
  override readonly shown = computed(() => this.entered() && !this.#absence.isAway());
  readonly pageType = input<string | number>();
  readonly id = input<string>();
  readonly expertId = input<string>();

  /**
   * Undefined while the list is empty, since the template then draws the empty block instead.
   */
  private readonly feed = viewChild(VideoFeed);
  protected readonly position = signal(0);
  protected readonly landscape = signal(false);
  /**
   * Goes from 1 to 2 to 3. Only closing the second tip is stored; who leaves before that begins
   * with the first one next time.
   */
  protected readonly tip = signal(this.#storage.get(TIPS_KEY) ? TIPS_SEEN : 1);
  protected readonly list = new FeedList(page => this.#load(page));

  /**
   * With an expert's replays handed over, the list stands at page pn and the next request is for
   * pn + 1.
   */
  ngOnInit(): void {
    const id = this.id();
    const { replayList = [], index = 0, pn = 1 } = this.#handedOver;
    if (this.#type === PageType.expert && replayList.length > 0) {
      this.list.startWith(replayList.map(idOf), pn);
      // Kept inside the list: index 9 with 6 replays becomes 5.
      this.position.set(Math.min(index, replayList.length - 1));
    } else if (this.#type === PageType.one || this.#type === PageType.oneThenAll) this.list.startWith(id ? [id] : []);
    // With replays handed over nothing is requested yet; the feed's atEnd does that later.
    if (replayList.length === 0) void this.more();
  }

  /**
   * The orientation belongs to the whole screen, so without this the page that follows would stay
   * in landscape.
   */
  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    if (this.landscape()) this.turn(false);
  }

  protected async more(): Promise<void> {
    // A single replay, or a page type not listed, loads nothing. The cast is needed because
    // includes on the literal types would not take a plain number.
    if (([PageType.all, PageType.expert, PageType.oneThenAll] as number[]).includes(this.#type)) await this.list.next();
  }

  /**
   * Only scrolls. The scroll handler of the feed then sets the position, which makes the next
   * slide active, just as after a swipe.
   */
  protected next(): void {
    this.feed()?.next();
  }

  protected turn(landscape: boolean): void {
    // Set without waiting for the screen to turn, so the layout and back() go by the new state at
    // once.
    this.landscape.set(landscape);
    void (landscape ? this.#orientation.landscape() : this.#orientation.portrait());
  }

  /**
   * In landscape the first call only turns the screen upright; the second leaves the page. Swipes
   * to the left or right come here as well.
   */
  protected back(): void {
    if (this.landscape()) this.turn(false);
    else void this.#nav.pop();
  }

  protected closeTip(): void {
    this.tip.set(TIPS_SEEN);
    this.#storage.set(TIPS_KEY, TIPS_SEEN);
  }

  /**
   * Turns a route string such as '2' into 2; a missing value, 0 or one that is no number means
   * all.
   */
  get #type(): number {
    return Number(this.pageType()) || PageType.all;
  }

  /**
   * An expert's replays are paged by number, the others by the last id already in the list.
   * Failures are left to FeedList.next, which keeps the page for another attempt.
   */
  async #load(page: number): Promise<readonly Id[]> {
    if (this.#type === PageType.expert) {
      const { list = [] } = await this.#replays.queryExpertHomeInter(page, this.expertId() ?? 0);
      return list.map(idOf);
    }
    const opened = this.id();
    const left = this.#type === PageType.oneThenAll && opened ? [opened] : undefined;
    // Page 1 passes no id even when the opened replay is already in the list, or the readings
    // would be asked for from that one on. The opened id goes along separately with each page.
    const { data = [] } = await this.#replays.queryReadings(page > 1 ? this.list.ids().at(-1) : undefined, left);
    // An answer without data becomes an empty page, which ends the feed.
    return data;
  }
}

/**
 * May stand below the class because it is first used when a page opens, after the module has been
 * evaluated.
 */
const idOf = ({ tjInterpretationSimple: { id } }: JieduListItem): Id => id;
