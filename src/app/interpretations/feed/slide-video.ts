import { effect, inject, type Signal, signal, untracked } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { VideoItemComponent } from '@app/live';

export interface FeedVideo {
  videoUrl?: string;
  videoSecond?: number;
}

interface Place {
  /** This one is on screen. */
  isActive: Signal<boolean>;
  /** This one or its neighbour is on screen. */
  isNear: Signal<boolean>;
  /** The feed itself is on screen. */
  shown: Signal<boolean>;
}

const USUAL_LENGTH = 64;
const MS = { active: 30, neighbour: 150, toast: 1200 };

export const withCacheBreaker = (url: string, now = Date.now()): string => `${url}${url.includes('?') ? '&' : '?'}v=${now}`;

/** The video of one slide: it is loaded while the slide or a neighbour is on screen, and told of once. */
export class SlideVideo<T extends FeedVideo> {
  readonly #alert = inject(AlertService);
  readonly #load: () => Promise<T | undefined>;
  readonly #place: Place;

  readonly record = signal<T | undefined>(undefined);
  readonly loading = signal(true);
  readonly recordFailed = signal(false);
  /** Empty: no player. */
  readonly url = signal('');
  readonly length = signal(USUAL_LENGTH);
  readonly time = signal(0);
  /** The progress bar is being dragged. */
  readonly seeking = signal(false);
  #duration = Infinity;
  #failed = false;
  #request?: Promise<void>;
  #timer?: ReturnType<typeof setTimeout>;

  constructor(place: Place, load: () => Promise<T | undefined>) {
    this.#place = place;
    this.#load = load;
    effect(() => {
      if (!place.isNear()) {
        this.url.set('');
        return;
      }
      // What failed beside the screen is asked for again when it comes there.
      const delay = place.isActive() ? MS.active : MS.neighbour;
      // Under another page nothing may begin to play.
      if (place.shown()) untracked(() => void this.#open(delay));
    });
  }

  loaded({ duration }: { duration: number }): void {
    this.#duration = duration;
    this.#failed = false;
  }

  async loadFailed(): Promise<void> {
    this.#failed = true;
    // Under another page it waits: it loads anew when the feed is shown again.
    if (!this.#place.isActive() || !this.#place.shown()) return;
    try {
      await this.#alert.confirm('视频加载失败,刷新重试?', '立即刷新');
    } catch {
      return;
    }
    // Its address may have lapsed.
    this.#request = undefined;
    await this.#open(0);
  }

  seek(player: VideoItemComponent, seconds: number): void {
    if (seconds > this.#duration) player.pauseVideo();
    else player.changeTime(seconds);
  }

  /** Asks for a record that failed again. */
  retry(): void {
    void this.#open(0);
  }

  async #open(delay: number): Promise<void> {
    await (this.#request ??= this.#ask());
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.#setUp(), delay);
  }

  async #ask(): Promise<void> {
    this.loading.set(true);
    this.recordFailed.set(false);
    try {
      this.record.set(await this.#load());
    } catch (error) {
      this.#request = undefined;
      this.recordFailed.set(true);
      void tellFailure(this.#alert, error, MS.toast);
    } finally {
      this.loading.set(false);
    }
  }

  #setUp(): void {
    const { isNear, shown } = this.#place;
    const { videoUrl, videoSecond } = this.record() ?? {};
    if (!videoUrl || !isNear() || !shown() || (this.url() && !this.#failed)) return;
    this.length.set(videoSecond || USUAL_LENGTH);
    this.url.set(this.#failed ? withCacheBreaker(videoUrl) : videoUrl);
  }
}
