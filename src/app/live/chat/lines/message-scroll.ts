import { afterNextRender, DestroyRef, inject, Injector, signal } from '@angular/core';

/** Pixels from the end that still count as the end. */
const NEAR = 10;
const CHECK = 500;
const QUICK = 200;
/** A flick goes on so long after the finger has left. */
const FLICK = 2000;

/** Shows the newest message, unless the user reads older ones: then these stay where they are. Made in a constructor. */
export class MessageScroll {
  readonly #injector = inject(Injector);
  readonly #ended = new AbortController();
  /** How many came while the user read older ones. */
  readonly newMessage = signal(0);
  shouldAutoScroll = true;

  #scroller?: HTMLElement;
  #talk?: HTMLElement;
  #sizes?: ResizeObserver;
  #top = 0;
  /** When the user last touched the lines or turned the wheel. */
  #touched = -Infinity;
  #check?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.#ended.abort();
      this.#sizes?.disconnect();
      clearTimeout(this.#check);
    });
  }

  attach(scroller: HTMLElement, talk: HTMLElement): void {
    if (this.#ended.signal.aborted) return;
    this.#scroller = scroller;
    this.#talk = talk;
    const options = { passive: true, signal: this.#ended.signal };
    for (const gesture of ['touchstart', 'touchend', 'wheel', 'pointerdown'])
      scroller.addEventListener(gesture, () => (this.#touched = performance.now()), options);
    scroller.addEventListener('touchstart', () => (this.shouldAutoScroll = false), options);
    scroller.addEventListener('touchend', () => this.handelIonScrollEnd(), options);
    scroller.addEventListener('scroll', () => this.#monitorScroll(), options);
    // New lines, the keyboard, a bar that opens: the end stays in sight.
    this.#sizes = new ResizeObserver(() => this.follow());
    this.#sizes.observe(scroller);
    this.#sizes.observe(talk);
  }

  added(): void {
    if (!this.shouldAutoScroll) this.newMessage.update(count => count + 1);
  }

  /** To the end, if that is where the user was. */
  follow(): void {
    if (this.shouldAutoScroll) this.#scroller?.scrollTo({ top: this.#scroller.scrollHeight });
  }

  toEnd(): void {
    this.#atEnd();
    const scroller = this.#scroller;
    if (!scroller) return;
    const start = performance.now();
    const step = (now: number): void => {
      if (this.#ended.signal.aborted || !this.shouldAutoScroll) return;
      const share = Math.min(1, Math.max(0, (now - start) / QUICK));
      // From where it is by now: never back up.
      scroller.scrollTop += (scroller.scrollHeight - scroller.clientHeight - scroller.scrollTop) * share;
      if (share < 1) requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  }

  /** Call it before the lines change: what the user reads does not move when older lines go. */
  keepPlace(): void {
    const [scroller, talk] = [this.#scroller, this.#talk];
    if (this.shouldAutoScroll || !scroller || !talk) return;
    const { top } = scroller.getBoundingClientRect();
    const line = Array.from(talk.querySelectorAll('chat-line')).find(one => one.getBoundingClientRect().bottom > top + 100);
    if (!line) return;
    // Within the chat: the page's header may grow in the same moment.
    const place = (): number => line.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    const before = place();
    afterNextRender(
      () => {
        if (line.isConnected) scroller.scrollTop += place() - before;
      },
      { injector: this.#injector },
    );
  }

  handelIonScrollEnd(): void {
    if (this.#away() <= NEAR / 2) this.#atEnd();
    else this.shouldAutoScroll = false;
  }

  #monitorScroll(): void {
    const top = this.#scroller?.scrollTop ?? 0;
    if (top < this.#top && this.#away() > NEAR) {
      // Either the user goes up, or the lines were out of sight for a moment and begin at the top again.
      if (performance.now() - this.#touched < FLICK) this.shouldAutoScroll = false;
      else this.follow();
    }
    this.#top = top;
    this.#check ??= setTimeout(() => {
      this.#check = undefined;
      if (this.#away() <= NEAR) this.#atEnd();
    }, CHECK);
  }

  #atEnd(): void {
    this.newMessage.set(0);
    this.shouldAutoScroll = true;
  }

  #away(): number {
    const { scrollHeight = 0, scrollTop = 0, clientHeight = 0 } = this.#scroller ?? {};
    return scrollHeight - scrollTop - clientHeight;
  }
}
