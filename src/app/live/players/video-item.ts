import {
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';

import { IonSpinner } from '@ionic/angular/ion-spinner';

import { StorageService } from '@app/core/storage/storage-service';
import { Icon } from '@app/ui/icon/icon';
import { SecondsPipe } from '@app/ui/pipes/seconds-pipe';

import { PlayPositions } from './play-positions';

const WIDE = 1.3;
const HINT = 2000;

/** One video of a feed: plays while it is the one on screen, and goes on where the user left it. */
@Component({
  selector: 'video-item',
  imports: [Icon, IonSpinner, SecondsPipe],
  templateUrl: './video-item.html',
  styleUrl: './video-item.css',
})
export class VideoItemComponent {
  readonly #positions = new PlayPositions(inject(StorageService));

  readonly videoUrl = input<string>('');
  readonly videoUrlImg = input<string>();
  readonly itemIndex = input(0);
  readonly isActive = input(false);
  /** The feed is on screen. */
  readonly shown = input(true);
  /** 1: begins anew when it comes on screen again; 2: its place is kept. */
  readonly from = input<1 | 2>(1);
  readonly landscape = input(false);
  readonly videoLoadEnd = output<{ duration: number }>();
  readonly videoTimeChange = output<number>();
  readonly videoEnd = output<number>();
  readonly videoEndClick = output();
  readonly videoLoadError = output<number>();

  private readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');
  protected readonly failed = linkedSignal({ source: this.videoUrl, computation: () => false });
  protected readonly currentTime = signal(0);
  protected readonly videoPaused = signal(true);
  /** Its data is on the way. */
  protected readonly waiting = signal(false);
  protected readonly landscapeVideo = signal(false);
  /** Told for a moment: where the video goes on. */
  protected readonly lastTime = signal(0);

  #url = '';
  #playEnd = false;
  /** Where to go once the video can play. */
  #pending = 0;
  #hint?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      const [video, url] = [this.video()?.nativeElement, this.videoUrl()];
      untracked(() => {
        if (video && url) this.#load(video, url);
        else this.#unload();
      });
    });
    effect(() => {
      const [video, isActive] = [this.video()?.nativeElement, this.isActive()];
      // A new address plays on by itself.
      this.videoUrl();
      if (!video) return;
      if (isActive) this.playVideoAgain();
      else {
        video.pause();
        if (untracked(this.from) === 1) video.currentTime = 0;
      }
    });
    // Also one that is only drawn as its page is left.
    effect(() => {
      if (!this.shown()) this.pauseVideo();
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#hint);
      this.#keepPosition();
    });
  }

  /** A tap on the picture. After a failure it is a question to try again. */
  playVideo(): void {
    const video = this.video()?.nativeElement;
    if (this.failed()) this.videoLoadError.emit(this.itemIndex());
    else if (this.#playEnd) this.videoEndClick.emit();
    else if (video?.paused) this.playVideoAgain();
    else video?.pause();
  }

  playVideoAgain(): void {
    this.#playEnd = false;
    // Refused before the first touch: the play button stays.
    this.video()
      ?.nativeElement.play()
      .catch(() => undefined);
  }

  pauseVideo(): void {
    this.video()?.nativeElement.pause();
  }

  changeTime(seconds: number): void {
    const video = this.video()?.nativeElement;
    if (video) video.currentTime = seconds;
  }

  /** Another address of the same item, such as a fresh signature, goes on at the same place. */
  #load(video: HTMLVideoElement, url: string): void {
    if (url === this.#url) return;
    this.#pending = this.#url ? video.currentTime : this.#positions.of(url);
    if (!this.#url) this.lastTime.set(this.#pending);
    this.#url = url;
    this.waiting.set(true);
    video.src = url;
  }

  #unload(): void {
    if (!this.#url) return;
    this.#keepPosition();
    this.#url = '';
    this.waiting.set(false);
    this.currentTime.set(0);
    this.videoPaused.set(true);
    this.videoTimeChange.emit(0);
  }

  #keepPosition(): void {
    if (this.#url && this.from() === 2 && !this.#playEnd) this.#positions.keep(this.#url, this.currentTime());
  }

  protected canPlay(video: HTMLVideoElement): void {
    this.waiting.set(false);
    this.videoLoadEnd.emit({ duration: video.duration });
    this.landscapeVideo.set(video.videoWidth / video.videoHeight > WIDE);
    if (this.#pending) video.currentTime = this.#pending;
    this.#pending = 0;
  }

  protected playing(): void {
    this.videoPaused.set(false);
    clearTimeout(this.#hint);
    this.#hint = setTimeout(() => this.lastTime.set(0), HINT);
  }

  protected timeChanged(video: HTMLVideoElement): void {
    if (!video.ended) this.#playEnd = false;
    this.currentTime.set(video.currentTime);
    this.videoTimeChange.emit(video.currentTime);
  }

  protected ended(video: HTMLVideoElement): void {
    this.#playEnd = true;
    this.videoPaused.set(true);
    this.#positions.forget(this.#url);
    this.videoEnd.emit(Math.round(video.duration));
  }

  protected loadFailed(): void {
    this.failed.set(true);
    this.waiting.set(false);
    this.videoPaused.set(true);
    this.lastTime.set(0);
    this.videoLoadError.emit(this.itemIndex());
  }
}
