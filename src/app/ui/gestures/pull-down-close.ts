import { Directive, ElementRef, inject, output } from '@angular/core';

import { touchListener } from './listen';
import { type Point, SWIPE, swipeDirection, touchPoint } from './swipe';

/** Tells that a popup's body was pulled down from its top. */
@Directive({ selector: '[pullDownClose]' })
export class PullDownCloseDirective {
  readonly pullDownClose = output();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const on = touchListener(element);
    let start: Point | undefined;
    // Nobody loses what he has typed by pulling the keyboard away, nor pulls the popup with a row that he drags elsewhere.
    const isForItself = ({ target }: TouchEvent): boolean =>
      !!element.querySelector('textarea, [contenteditable]') || !!(target as Element).closest('ion-reorder');
    const isAtTop = ({ target }: TouchEvent): boolean => {
      // A list inside the body scrolls by itself.
      for (let part = target as Element | null; part && part !== element; part = part.parentElement) if (part.scrollTop > 0) return false;
      return element.scrollTop === 0;
    };
    on('touchstart', event => (start = isAtTop(event) && !isForItself(event) ? touchPoint(event) : undefined));
    on('touchend', event => {
      if (start && swipeDirection(start, touchPoint(event), { deadZone: 20, shortDrop: 50 }) === SWIPE.down) this.pullDownClose.emit();
    });
  }
}
