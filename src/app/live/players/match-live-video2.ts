import {
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';

import { ScreenOrientation } from '@app/platform/screen-orientation';
import { Icon } from '@app/ui/icon/icon';

import type { LiveRoom } from '../match-media';
import { flvPlayer, hlsPlayer, type StreamPlayer } from './stream-player';

const LIVE = 1;
const PATIENCE = 8000;
const CONTROLS = 5000;
/** After a break of the line, or of the anchor's. */
const AGAIN = 5000;
/** A picture that is late may still come; one that hasn't by then needs another connection. */
const LATE = 20_000;

const NOTICES: Readonly<Record<number, string | undefined>> = {
  0: '直播还未开始，\n等等主播！',
  2: '主播已下线！',
  3: '比赛已结束!',
  4: '本房间已关闭，\n请移驾其他直播间！',
};

/** Plays the live stream of an anchor's room, or tells why there is none. */
@Component({
  selector: 'match-live-video2',
  imports: [Icon],
  templateUrl: './match-live-video2.html',
  styleUrl: './match-live-video2.css',
  host: { '[class.is-full]': 'fullScreen()', '(click)': 'clickVideo()' },
})
export class MatchLiveVideo2Component {
  readonly #orientation = inject(ScreenOrientation);

  readonly roomInfo = input.required<LiveRoom>();
  readonly liveStatus = input<number>();
  /** The stream failed, or did not begin in time. */
  readonly onerror = output();

  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  protected readonly loading = signal(false);
  protected readonly streamError = signal(false);
  protected readonly showControls = signal(true);
  protected readonly fullScreen = signal(false);

  protected readonly notice = computed(() => {
    const { roomId, liveStatus } = this.roomInfo();
    if (this.loading()) return '数据加载中...';
    if (this.streamError()) return NOTICES[2];
    return roomId && liveStatus !== LIVE ? (NOTICES[liveStatus ?? -1] ?? '') : undefined;
  });

  /** Fresh records of the same room do not begin its stream again. */
  readonly #stream = computed(() => ({ roomId: this.roomInfo().roomId, isLive: this.liveStatus() === LIVE }), {
    equal: (one, other) => one.roomId === other.roomId && one.isLive === other.isLive,
  });
  #player?: StreamPlayer;
  /** Counts the starts: players load late, and an older start must not play any more. */
  #run = 0;
  #loadTimer?: ReturnType<typeof setTimeout>;
  #againTimer?: ReturnType<typeof setTimeout>;
  #hideTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      const { isLive } = this.#stream();
      untracked(() => {
        if (isLive) void this.#start();
        else this.#unload();
      });
    });
    inject(DestroyRef).onDestroy(() => {
      this.#unload();
      clearTimeout(this.#hideTimer);
      if (this.fullScreen()) void this.#orientation.portrait();
    });
  }

  async #start(): Promise<void> {
    this.#unload();
    const run = this.#run;
    this.loading.set(true);
    // A picture that comes later still counts: the player goes on.
    this.#loadTimer = setTimeout(() => this.#fail(LATE), PATIENCE);
    this.#hideControlsLater();

    const { flvPullUrl = '', hlsPullUrl = '' } = this.roomInfo();
    const events = {
      onError: () => {
        if (run === this.#run) this.broken();
      },
    };
    try {
      const video = this.video().nativeElement;
      const flv = flvPullUrl ? await flvPlayer(video, events) : undefined;
      const player = flv ?? (await hlsPlayer(video, events));
      if (run !== this.#run) {
        player.stop();
        return;
      }
      this.#player = player;
      player.load(flv ? flvPullUrl : hlsPullUrl);
      await this.#play();
    } catch (error) {
      console.warn('live stream', error);
      events.onError();
    }
  }

  /** Web views refuse sound before the first touch: the picture begins without it, and a touch brings it. */
  async #play(): Promise<void> {
    const video = this.video().nativeElement;
    try {
      await video.play();
    } catch (error) {
      if ((error as DOMException).name !== 'NotAllowedError') return;
      video.muted = true;
      await video.play().catch(console.warn);
    }
  }

  /** The stream begins again, unless the room's fresh record says that it isn't live any more. */
  #fail(pause: number): void {
    this.loading.set(false);
    this.streamError.set(true);
    this.#againTimer = setTimeout(() => void this.#start(), pause);
    this.onerror.emit();
  }

  /** The stream has ended or failed. */
  protected broken(): void {
    this.#unload();
    this.#fail(AGAIN);
  }

  #unload(): void {
    this.#run++;
    clearTimeout(this.#loadTimer);
    clearTimeout(this.#againTimer);
    this.loading.set(false);
    this.streamError.set(false);
    this.#player?.stop();
    this.#player = undefined;
  }

  protected pictureArrived(): void {
    // A late word of a stream that has been given up.
    if (!this.#player) return;
    clearTimeout(this.#loadTimer);
    clearTimeout(this.#againTimer);
    this.loading.set(false);
    this.streamError.set(false);
  }

  /** The picture stands still. A dead connection may never tell. */
  protected stalled(): void {
    if (this.loading() || this.streamError()) return;
    clearTimeout(this.#loadTimer);
    this.#loadTimer = setTimeout(() => this.broken(), PATIENCE);
  }

  /** The system stops streams, for a call or another sound; they go on by themselves. */
  protected paused(): void {
    const run = this.#run;
    setTimeout(() => {
      if (this.#player && run === this.#run) void this.#play();
    }, 200);
  }

  protected clickVideo(): void {
    this.video().nativeElement.muted = false;
    this.showControls.set(true);
    this.#hideControlsLater();
  }

  protected toFullScreen(): void {
    this.fullScreen.update(isFull => !isFull);
    void (this.fullScreen() ? this.#orientation.landscape() : this.#orientation.portrait());
    this.#hideControlsLater();
  }

  #hideControlsLater(): void {
    clearTimeout(this.#hideTimer);
    this.#hideTimer = setTimeout(() => this.showControls.set(false), CONTROLS);
  }
}
