import { DestroyRef, Directive, ElementRef, inject, input, type OnInit, output } from '@angular/core';

import { touchPoint } from './swipe';

/** A page's content area. */
export interface ScrollContent {
  getScrollElement(): Promise<HTMLElement>;
}

/** How far the header is hidden after the finger moved down by `travel`: whole pixels, never more than the header. */
export function hiddenDistance(before: number, travel: number, headerHeight: number): number {
  return Math.min(Math.max(Math.round(before - travel), 0), headerHeight);
}

/**
 * Slides the block of class "hideArea" away while the page's content is dragged up; the tab bar of class "fixationArea"
 * below it stays. Stands inside `k-head`, so that the tabs stop under the status bar.
 */
@Directive({ selector: '[scroll-tab-area]' })
export class ScrollTabAreaDirective implements OnInit {
  readonly content = input<ScrollContent>();
  /** Shows or hides the header as a whole after a long drag, in place of following the finger. */
  readonly autoHide = input(false);
  /** Whether the header is hidden completely. */
  readonly tabChangeEve = output<boolean>();
  /** The hidden share of the header, 0 to 1. */
  readonly tabChangeProcessEve = output<number>();

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #ended = new AbortController();
  #header: HTMLElement | null = null;
  #headerHeight = 0;
  #tabsHeight = 0;
  #hidden = 0;
  #told = 0;
  #frame = 0;
  #folding: ReturnType<typeof setTimeout>[] = [];
  #shown = true;
  #fullHeight = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.#ended.abort();
      cancelAnimationFrame(this.#frame);
      this.#folding.forEach(clearTimeout);
    });
  }

  ngOnInit(): void {
    // The page has drawn its header by then.
    setTimeout(() => void this.#listen(), 1000);
  }

  /** Call it after the header or the tab bar changed its height. */
  resizeHeight(): void {
    requestAnimationFrame(() => {
      this.#measure();
      this.#draw();
    });
  }

  /** Shows the whole header again. */
  recoverHeight(): void {
    this.#hide(0);
  }

  resizeTabAreaHeight(): void {
    this.#hide(this.#hidden);
  }

  async #listen(): Promise<void> {
    const scroller = await this.content()?.getScrollElement();
    if (!scroller || this.#ended.signal.aborted) return;
    this.#measure();
    const options = { passive: true, signal: this.#ended.signal };
    let startY: number | undefined;
    let before = 0;
    scroller.addEventListener(
      'touchstart',
      event => {
        startY = touchPoint(event).y;
        before = this.#hidden;
        // Measured once a touch: a move only writes.
        if (!this.autoHide()) this.#measure();
      },
      options,
    );
    if (this.autoHide()) {
      if (this.#header) this.#header.style.transition = 'height 0.5s ease, opacity 0.5s ease';
      scroller.addEventListener(
        'touchend',
        event => {
          const travel = touchPoint(event).y - (startY ?? 0);
          if (startY !== undefined && Math.abs(travel) > 120) this.#fold(travel > 0);
        },
        options,
      );
    } else {
      scroller.addEventListener(
        'touchmove',
        event => {
          const { y } = touchPoint(event);
          if (startY !== undefined && y !== 0) this.#hide(hiddenDistance(before, y - startY, this.#headerHeight));
        },
        options,
      );
    }
  }

  #measure(): void {
    this.#header = this.#element.querySelector<HTMLElement>('.hideArea');
    this.#headerHeight = this.#header?.offsetHeight ?? 0;
    this.#tabsHeight = this.#element.querySelector<HTMLElement>('.fixationArea')?.offsetHeight ?? 0;
  }

  #hide(distance: number): void {
    if (distance === this.#hidden || this.#headerHeight === 0) return;
    this.#hidden = distance;
    cancelAnimationFrame(this.#frame);
    this.#frame = requestAnimationFrame(() => this.#draw());
  }

  #draw(): void {
    const height = this.#headerHeight;
    const hidden = (this.#hidden = Math.min(this.#hidden, height));
    const { style } = this.#element;
    style.height = hidden ? `${height + this.#tabsHeight - hidden}px` : '';
    style.transform = hidden ? `translateY(${-hidden}px)` : '';
    if (this.#header) {
      this.#header.style.opacity = hidden ? String(1 - hidden / height) : '';
      // Its buttons lie under the status bar now.
      this.#header.style.visibility = hidden && hidden === height ? 'hidden' : '';
    }
    if (hidden === this.#told) return;
    this.#told = hidden;
    this.tabChangeEve.emit(hidden > 0 && hidden === height);
    this.tabChangeProcessEve.emit(hidden ? hidden / height : 0);
  }

  #fold(show: boolean): void {
    const header = this.#header;
    if (show === this.#shown || !header?.childElementCount) return;
    this.#shown = show;
    this.#folding.forEach(clearTimeout);
    const { style } = header;
    if (show) {
      Object.assign(style, { height: `${this.#fullHeight}px`, opacity: '1', overflow: '' });
    } else {
      // A header that is still unfolding keeps the height it had before.
      if (!style.height) this.#fullHeight = header.offsetHeight;
      Object.assign(style, { height: `${this.#fullHeight}px`, opacity: '0', overflow: 'hidden' });
    }
    this.#folding = [
      setTimeout(() => {
        if (!show) style.height = '0px';
      }, 50),
      setTimeout(() => {
        if (show) style.height = '';
        this.tabChangeEve.emit(!show);
        this.tabChangeProcessEve.emit(show ? 0 : 1);
      }, 500),
    ];
  }
}
