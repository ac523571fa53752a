/*
 * Turns touches and clicks on a progress track into seconds of a video. A drag is held in one
 * signal that overrides the played time on display, and the new time is emitted only when the
 * finger leaves. A short touch without movement leaves that signal unset, so the click that
 * follows it does the seeking.
 */
import { Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';

import { SecondsPipe } from '@app/ui/pipes/seconds-pipe';

/**
 * Milliseconds a still finger must rest before the bar becomes active.
 */
const LONG_TOUCH = 200;

/** How far a video has come; a drag or a tap goes elsewhere in it. */
@Component({
  selector: 'video-controls-bar',
  imports: [SecondsPipe],
  template: `
    @if (landscape()) {
      <span>{{ timePlayToShow() | seconds }}</span>
    } @else if (barActive()) {
      <b>{{ timePlayToShow() | seconds }}/{{ videoLength() | seconds }}</b>
    }
    <div class="track" [style.--done]="share()"><i></i></div>
    @if (landscape()) {
      <span>{{ videoLength() | seconds }}</span>
    }
  `,
  styleUrl: './video-controls-bar.css',
  host: {
    '[class.is-active]': 'barActive()',
    '[class.is-hidden]': 'hidden()',
    '(click)': 'tap($event)',
    '(touchstart)': 'touchStart($event)',
    '(touchmove)': 'touchMove($event)',
    '(touchend)': 'touchEnd()',
    '(touchcancel)': 'touchEnd()',
  },
})
export class VideoControlsBarComponent {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly timePlay = input<number>();
  readonly videoLength = input(0);
  readonly landscape = input(false);
  readonly hidden = input(false);
  /** Seconds to go to. */
  readonly barChange = output<number>();
  /** 1 while the finger drags, 0 when it leaves. */
  readonly barChanging = output<0 | 1>();

  /** Where the finger has dragged the thumb, in seconds. */
  readonly #dragged = signal<number | undefined>(undefined);
  protected readonly barActive = computed(() => this.#dragged() !== undefined);
  protected readonly timePlayToShow = computed(() => this.#dragged() ?? this.#within(this.timePlay() ?? 0));
  /**
   * A length of 0, as before the video is known, gives an empty track instead of a division by
   * zero.
   */
  protected readonly share = computed(() => (this.videoLength() > 0 ? this.timePlayToShow() / this.videoLength() : 0));

  #start = { x: 0, time: 0 };
  #longTouch?: ReturnType<typeof setTimeout>;

  protected tap(event: MouseEvent): void {
    event.stopPropagation();
    const { left, width } = this.#track();
    // With a track from x = 20 that is 200 wide and a video of 60 s, a click at x = 120 gives 0.5
    // * 60 = 30 s.
    this.barChange.emit(this.#within(((event.clientX - left) / width) * this.videoLength()));
  }

  protected touchStart(event: TouchEvent): void {
    this.#start = { x: event.touches[0]?.clientX ?? 0, time: this.timePlayToShow() };
    this.#longTouch = setTimeout(() => this.#drag(this.#start.time), LONG_TOUCH);
  }

  protected touchMove(event: TouchEvent): void {
    // The feed behind it stays where it is.
    event.stopPropagation();
    const moved = (event.touches[0]?.clientX ?? 0) - this.#start.x;
    // Movement counts from the time shown at the touch, not from the finger's place: from 30 s, 50
    // px to the left on a track of 200 px and 60 s leads to 15 s.
    this.#drag(this.#start.time + (moved / this.#track().width) * this.videoLength());
  }

  protected touchEnd(): void {
    clearTimeout(this.#longTouch);
    const time = this.#dragged();
    if (time === undefined) return;
    this.barChange.emit(time);
    this.#dragged.set(undefined);
    this.barChanging.emit(0);
  }

  #drag(time: number): void {
    // Otherwise the long touch would fire after a quick move and throw the thumb back to its
    // start.
    clearTimeout(this.#longTouch);
    this.#dragged.set(this.#within(time));
    this.barChanging.emit(1);
  }

  /**
   * Keeps a time between 0 and the length. `|| 0` catches NaN, which Math.min and Math.max would
   * pass on, such as 0 / 0 on a track without width.
   */
  #within(time: number): number {
    return Math.min(Math.max(time || 0, 0), this.videoLength() || 0);
  }

  #track(): DOMRect {
    return (this.#element.querySelector('.track') ?? this.#element).getBoundingClientRect();
  }
}
