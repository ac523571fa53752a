/*
 * Runs one slide of the interpretation feed: its video, its expert's follow state and the number
 * of texts on sale. SlideVideo decides when the record is loaded; the loader also sets the follow
 * state and starts the count. Once the slide is active, the feed shown and the record there, an
 * effect asks for the follow state again and goes on with what a login interrupted. The sheets,
 * sharing and following take their data from that same record.
 */
import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { upToDate } from '@app/core/screens/up-to-date';
import type { Id } from '@app/core/sports/sport';
import { SessionStorageService } from '@app/core/storage/storage-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { VideoControlsBarComponent, VideoItemComponent } from '@app/live';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';
import { openShareSheet } from '@app/ui/share-sheet/common-share';

import { SlideVideo } from './slide-video';
import { WAITING_KEY } from '../videos/paid/video-jd-list-item';
import { openVideoJieduItemList } from '../videos/paid/video-jiedu-item-list';
import type { VideoJieduInfo } from '../videos/video-info';
import { VideoJieduService } from '../videos/video-jiedu-service';
import { openVideoJieduDesc } from './video-jiedu-desc';

const SHARED_ARTICLE = 6;
/**
 * A text of 40 characters is still short, one of 41 is long.
 */
const LONG_TEXT = 40;
const MS = { untilDrawn: 100, keepsWaiting: 1000 };

/** One video interpretation of the feed. */
@Component({
  selector: 'video-jiedu-item',
  imports: [EmptyBlock, Icon, TimeAgoPipe, UserIconComponent, VideoControlsBarComponent, VideoItemComponent],
  templateUrl: './video-jiedu-item.html',
  styleUrls: ['./slide.css', './video-jiedu-item.css'],
})
export class VideoJieduItemComponent {
  readonly #videos = inject(VideoJieduService);
  readonly #users = inject(UserCenterService);
  readonly #login = inject(LoginCache);
  readonly #session = inject(SessionStorageService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly id = input.required<Id>();
  readonly itemIndex = input.required<number>();
  readonly activeIndex = input.required<number>();
  /** The feed is on screen. */
  readonly shown = input(false);

  /**
   * Undefined while no player is drawn; replay and seek then do nothing.
   */
  private readonly player = viewChild(VideoItemComponent);
  protected readonly isActive = computed(() => this.itemIndex() === this.activeIndex());
  /**
   * With slide 3 active, slides 2, 3 and 4 are near, so the next video is ready in either
   * direction.
   */
  readonly #isNear = computed(() => Math.abs(this.itemIndex() - this.activeIndex()) <= 1);
  protected readonly follows = signal(false);
  /** How many texts the expert has on sale. Unknown until the server has told. */
  protected readonly onSale = signal<number | undefined>(undefined);
  /**
   * Has to be made while the component is constructed, since SlideVideo calls inject and effect.
   * It also takes isActive and #isNear by value here, so both must be declared above it.
   */
  protected readonly video = new SlideVideo<VideoJieduInfo>(
    { isActive: this.isActive, isNear: this.#isNear, shown: this.shown },
    async () => {
      const { data, isAttention } = await this.#videos.queryJdDetail(this.id());
      this.follows.set(!!isAttention);
      // Not awaited: the video need not wait for the count, and a failed count must not make the
      // record fail.
      if (data) void this.#countOnSale(data);
      return data;
    },
  );
  protected readonly text = computed(() => this.video.record()?.shortDesc || this.video.record()?.title || '');
  protected readonly isLong = computed(() => this.text().length > LONG_TEXT);

  constructor() {
    // Reading the record makes this run again when it arrives after the slide came on screen.
    effect(onCleanup => {
      if (!this.shown() || !this.isActive() || !this.video.record()) return;
      // Untracked, or the signals read on the way to the request would start this effect again.
      untracked(() => void this.#findFollow());
      const timer = setTimeout(() => this.#goOnAfterLogin(), MS.untilDrawn);
      // A slide swiped away within 100 ms opens no sheet.
      onCleanup(() => clearTimeout(timer));
    });
    // Only the active slide asks here; another one asks through the effect above when its turn
    // comes.
    forEachUser(() => this.isActive() && this.#findFollow(), { forget: () => this.follows.set(false) });
  }

  protected replay(): void {
    this.player()?.playVideoAgain();
  }

  protected seek(seconds: number): void {
    const player = this.player();
    if (player) this.video.seek(player, seconds);
  }

  protected visitExpert(): void {
    void this.#nav.push('VideoExpertHome', { expertId: this.video.record()?.vmoxMemberId });
  }

  /** Who is followed already is visited by the same tap. */
  protected tapFollow(event: Event): void {
    if (this.follows()) return;
    // Stopped before the login check, so that following does not also set off a handler further
    // out.
    event.stopPropagation();
    void this.#follow();
  }

  /**
   * Without an expert, or when checkAndToLogin answers true, nothing is sent. The follow state
   * changes only after the server has answered, so a failed attempt can be tapped again.
   */
  readonly #follow = oneAtATime(async () => {
    const { expertId } = this.video.record() ?? {};
    if (expertId === undefined || this.#login.checkAndToLogin()) return;
    try {
      await this.#users.attentionExpert({ expertMemberId: String(expertId), attentionStatus: true });
      this.follows.set(true);
      void this.#alert.msg('关注成功!', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });

  protected readonly share = oneAtATime(async () => {
    const { expertName = '', title, shortDesc, icon } = this.video.record() ?? {};
    await openShareSheet(this.#alert, {
      pageFrom: SHARED_ARTICLE,
      targetTitle: `${expertName}：${title || shortDesc}`,
      icon,
      desc: shortDesc,
      targetId: this.id(),
      pagePath: '/#/video-jiedu-list/',
      pageExtendParam: ';pageType=4',
    });
  });

  protected readonly showText = oneAtATime(async () => {
    const record = this.video.record();
    if (record) await openVideoJieduDesc(this.#alert, record);
  });

  /**
   * The count may still be undefined here; the sheet is opened without waiting for it.
   */
  protected readonly showOnSale = oneAtATime(async () => {
    const record = this.video.record();
    if (record) await openVideoJieduItemList(this.#alert, record, this.onSale());
  });

  /**
   * An answer without a count means 0. After a failure onSale keeps what it had, undefined at
   * first, so "unknown" and "none" stay apart.
   */
  async #countOnSale({ expertId }: VideoJieduInfo): Promise<void> {
    try {
      this.onSale.set((await this.#videos.queryExpertJdListCount(expertId)).count ?? 0);
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  }

  /**
   * Needs a loaded expert and a login. Nobody tapped for this, so a failure goes to the console
   * without a message and the follow state stays as it was.
   */
  async #findFollow(): Promise<void> {
    const { expertId } = this.video.record() ?? {};
    if (expertId === undefined || !this.#login.isLogin()) return;
    try {
      this.follows.set(await upToDate(this.follows, () => this.#videos.isAttentionExpert(expertId)));
    } catch (error) {
      console.error('follow', error);
    }
  }

  /** A login interrupted the unlocking of a text: its row, drawn anew, goes on with it. */
  #goOnAfterLogin(): void {
    // The key outlives the opening of the sheet by a second, because the row drawn there still has
    // to find it. It is removed without a login too, so an abandoned unlocking does not come back
    // later. Leaving the slide does not cancel the removal.
    if (!this.#session.get(WAITING_KEY)) return;
    if (this.#login.isLogin()) void this.showOnSale();
    setTimeout(() => this.#session.remove(WAITING_KEY), MS.keepsWaiting);
  }
}
