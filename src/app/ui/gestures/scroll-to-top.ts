import { DestroyRef, Directive, effect, ElementRef, inject, input, output } from '@angular/core';

const FAR_DOWN = 700;

/** A button back to the top, once a page's content is scrolled far down: `<ion-content scroll-to-top>`. */
@Directive({ selector: '[scroll-to-top]' })
export class ScrollToTopDirective {
  /** Pixels from the bottom of the content area. */
  readonly bottom = input(20);
  readonly disAble = input(false);
  /** The button was tapped. */
  readonly toTop = output();

  constructor() {
    const content = inject<ElementRef<HTMLIonContentElement>>(ElementRef).nativeElement;
    const block = document.createElement('div');
    block.className = 'asideFixedBtn';
    block.slot = 'fixed';
    block.hidden = true;
    block.innerHTML =
      '<a class="goTop k-fab" role="button" tabindex="0" aria-label="回到顶部"><svg class="k-ico"><use href="#arrow-up" /></svg></a>';
    block.addEventListener('click', () => {
      void content.scrollToTop(300);
      this.toTop.emit();
    });
    content.append(block);

    let offset = 0;
    const check = (): void => {
      const hidden = this.disAble() || offset <= FAR_DOWN;
      if (block.hidden !== hidden) block.hidden = hidden;
    };
    const onScroll = (event: Event): void => {
      // Scrolling blocks inside the page send the same event.
      if (event.target !== content) return;
      offset = (event as CustomEvent<{ scrollTop: number }>).detail.scrollTop;
      check();
    };
    content.scrollEvents = true;
    content.addEventListener('ionScroll', onScroll);
    inject(DestroyRef).onDestroy(() => content.removeEventListener('ionScroll', onScroll));
    effect(() => {
      block.style.bottom = this.bottom() ? `${this.bottom()}px` : '';
      check();
    });
  }
}
