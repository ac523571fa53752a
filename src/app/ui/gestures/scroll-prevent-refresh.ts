/*
 * Stops touch moves that have gone more sideways than up or down from bubbling to listeners
 * further out.
 */
import { Directive, ElementRef, inject } from '@angular/core';

import { touchListener } from './listen';
import { type Point, touchPoint } from './swipe';

/** Keeps sideways swipes inside a block from pulling the page to refresh. */
@Directive({ selector: '[scrollPreventRefresh]' })
export class ScrollPreventRefreshDirective {
  constructor() {
    const on = touchListener(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    let start: Point = { x: 0, y: 0 };
    on('touchstart', event => (start = touchPoint(event)));
    on('touchmove', event => {
      const { x, y } = touchPoint(event);
      // Measured from the start of the touch, not from the last move: 30 across and 10 down is
      // stopped, 10 and 10 passes.
      if (Math.abs(x - start.x) > Math.abs(y - start.y)) event.stopPropagation();
    });
  }
}
