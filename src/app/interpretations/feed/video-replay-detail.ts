/*
 * Runs one slide of the replay feed: its video, author and opinion, the bar that hides in
 * landscape, and the countdown to the next video. The loader fills author and opinion before it
 * hands the record to SlideVideo. When the video ends on screen, the countdown runs out into
 * sliceNext, and the page does the scrolling. Swiping, turning or covering the page stops it
 * through the effect's cleanup.
 */
import { Component, computed, effect, inject, input, output, signal, untracked, viewChild } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';
import { VideoControlsBarComponent, VideoItemComponent } from '@app/live';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';
import { openShareSheet } from '@app/ui/share-sheet/common-share';

import { SlideVideo } from './slide-video';
import type { ReplayAuthor, ReplayInfo } from '../replays/replay-info';
import { ReplayOpinion } from '../replays/replay-opinion';
import { ReplayService } from '../replays/replay-service';

const LONG_TITLE = 30;
const COUNTDOWN = 5;
const SHARED_REPLAY_VIDEO = 9;
const UNTIL_BAR_HIDES = 3000;

/** One replay of the feed. */
@Component({
  selector: 'video-replay-detail',
  imports: [EmptyBlock, Icon, NavPushDirective, TimeAgoPipe, UserIconComponent, VideoControlsBarComponent, VideoItemComponent],
  templateUrl: './video-replay-detail.html',
  styleUrls: ['./slide.css', './video-replay-detail.css'],
  host: { '(click)': 'showBar()' },
})
export class VideoReplayDetailComponent {
  readonly #replays = inject(ReplayService);
  readonly #alert = inject(AlertService);

  readonly id = input.required<Id>();
  readonly itemIndex = input.required<number>();
  readonly activeIndex = input.required<number>();
  readonly isLast = input(false);
  /** The feed is on screen. */
  readonly shown = input(false);
  readonly landscape = input(false);
  readonly sliceNext = output();

  private readonly player = viewChild(VideoItemComponent);
  protected readonly isActive = computed(() => this.itemIndex() === this.activeIndex());
  readonly #isNear = computed(() => Math.abs(this.itemIndex() - this.activeIndex()) <= 1);
  protected readonly author = signal<ReplayAuthor | undefined>(undefined);
  protected readonly opinion = new ReplayOpinion();
  protected readonly video = new SlideVideo<ReplayInfo>({ isActive: this.isActive, isNear: this.#isNear, shown: this.shown }, async () => {
    const { expertReplayDetail, memberInfo } = await this.#replays.queryExpertReplayDetail(this.id());
    this.author.set(memberInfo);
    // Comes before the return, so the opinion is set by the time the record appears.
    if (expertReplayDetail) this.opinion.on(expertReplayDetail, memberInfo);
    return expertReplayDetail;
  });

  /**
   * A missing title counts as 0 characters; 30 is still short, 31 is long.
   */
  protected readonly isLong = computed(() => (this.video.record()?.title?.length ?? 0) > LONG_TITLE);
  protected readonly isWhole = signal(false);
  /** Seconds until the next video plays; the last video counts nothing. */
  protected readonly countdown = signal<number | 'last' | undefined>(undefined);
  protected readonly barHidden = signal(false);
  #timer?: ReturnType<typeof setInterval>;
  #touched = Date.now();

  constructor() {
    effect(onCleanup => {
      // Any change ends the countdown: nothing may play on unseen.
      const isOn = this.isActive() && this.shown();
      // Read only to be tracked: turning the phone ends the countdown and brings the bar back.
      this.landscape();
      untracked(() => this.showBar());
      // Untracked, so that signals read during the refresh do not run this effect again and stop a
      // countdown.
      if (isOn) untracked(() => void this.opinion.refresh());
      // Runs before the next run of the effect and when the slide is destroyed, so no interval
      // outlives its slide.
      onCleanup(() => this.#stopCountdown());
    });
    forEachUser(() => this.isActive() && this.opinion.refresh());
  }

  /**
   * The player's progress doubles as the clock for hiding the bar. In landscape, a last touch 3200
   * ms ago hides it, one 2900 ms ago does not, and a drag of the progress bar keeps it visible.
   */
  protected played(seconds: number): void {
    this.video.time.set(seconds);
    const isIdle = Date.now() - this.#touched > UNTIL_BAR_HIDES;
    if (this.landscape() && !this.video.seeking() && isIdle) this.barHidden.set(true);
  }

  /**
   * The host's click handler calls this too, so a tap on the slide starts the idle time anew.
   */
  protected showBar(): void {
    this.#touched = Date.now();
    this.barHidden.set(false);
  }

  protected ended(): void {
    // A player that ends out of sight must not move the feed on.
    if (!this.isActive() || !this.shown()) return;
    this.showBar();
    // Clears an earlier interval; two at once would count twice as fast and emit twice.
    this.#stopCountdown();
    if (this.isLast()) {
      this.countdown.set('last');
      return;
    }
    let left = COUNTDOWN;
    this.countdown.set(left);
    this.#timer = setInterval(() => {
      left--;
      // Shows 5 at once, then 4 to 0 on the next five ticks. The sixth tick finds -1 and moves on,
      // so the wait is six seconds.
      if (left >= 0) this.countdown.set(left);
      else {
        this.#stopCountdown();
        this.sliceNext.emit();
      }
    }, 1000);
  }

  protected playAgain(): void {
    this.#stopCountdown();
    this.player()?.playVideoAgain();
  }

  protected seek(seconds: number): void {
    // Whoever seeks after the end wants to go on watching; a running countdown would pull the
    // video away.
    this.#stopCountdown();
    const player = this.player();
    if (player) this.video.seek(player, seconds);
  }

  protected readonly share = oneAtATime(async () => {
    await openShareSheet(this.#alert, {
      pageFrom: SHARED_REPLAY_VIDEO,
      targetTitle: this.video.record()?.title,
      targetId: this.id(),
      pagePath: '/#/video-replay-list/',
      pageExtendParam: ';pageType=4',
    });
  });

  /**
   * Harmless when nothing is counting, so callers need not check. It also takes back 'last', which
   * has no timer.
   */
  #stopCountdown(): void {
    clearInterval(this.#timer);
    this.countdown.set(undefined);
  }
}
