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
    // A text that is scrolled or selected in its box doesn't pull the popup, nor does a row that is dragged to another place.
    const isForItself = ({ target }: TouchEvent): boolean => !!(target as Element).closest('textarea, ion-reorder');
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
