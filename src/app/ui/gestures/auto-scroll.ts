import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** Keeps the chosen tab (class "active") in the middle of a strip that is wider than the screen. */
@Directive({ selector: '[auto-scroll]', host: { '(click)': 'onClick($event)' } })
export class AutoScrollDirective {
  readonly #strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #centred: Element | null = null;
  #tries = 0;
  #timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const start = setTimeout(() => (this.#centred ??= this.#active()), 500);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(start);
      clearTimeout(this.#timer);
    });
  }

  protected onClick(event: Event): void {
    if (event.target !== this.#strip) this.autoScroll();
  }

  /** Centres the tab that is chosen after the delay. The page may mark it later: asks again for a while. */
  autoScroll(delay = 50): void {
    this.#tries = 0;
    this.#centreAfter(delay);
  }

  #centreAfter(delay: number): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      const tab = this.#active();
      if (!tab) return;
      if (tab === this.#centred) {
        if (this.#tries++ < 11) this.#centreAfter(200);
        return;
      }
      this.#centred = tab;
      const strip = this.#strip.getBoundingClientRect();
      const { left, width } = tab.getBoundingClientRect();
      this.#strip.scrollBy({ left: left - strip.left - (strip.width - width) / 2, behavior: 'smooth' });
    }, delay);
  }

  #active(): HTMLElement | null {
    return this.#strip.querySelector<HTMLElement>('.active');
  }
}
