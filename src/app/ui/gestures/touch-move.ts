/*
 * Turns the touches on the host into one direction per gesture. The start handler stores point and
 * time, the move handler notes that something moved, and the end handler passes both points and
 * the duration to touchDirection.
 */
import { Directive, ElementRef, inject, output } from '@angular/core';

import { touchListener } from './listen';
import { type Point, SWIPE, type Swipe, swipeDirection, touchPoint } from './swipe';

/** Swipes and long touches on an area, such as a playing video. */
@Directive({ selector: '[touchMove]' })
export class TouchMoveDirective {
  readonly touchMove = output<{ direction: Swipe }>();
  readonly moveUp = output();
  readonly moveDown = output();
  readonly moveLeft = output();
  readonly moveRight = output();
  readonly longTouch = output();

  constructor() {
    const on = touchListener(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    // The position is the Swipe value, so the order must follow SWIPE. Entry 0 is empty: "none"
    // reaches touchMove but no output of its own.
    const outputs = [undefined, this.moveUp, this.moveDown, this.moveLeft, this.moveRight, this.longTouch];
    let start: Point = { x: 0, y: 0 };
    let startTime = 0;
    let moved = false;
    on('touchstart', event => {
      start = touchPoint(event);
      startTime = event.timeStamp;
      moved = false;
    });
    on('touchmove', () => (moved = true));
    on('touchend', event => {
      if (!moved) return;
      const direction = touchDirection(start, touchPoint(event), event.timeStamp - startTime);
      this.touchMove.emit({ direction });
      outputs[direction]?.emit();
    });
  }
}

export function touchDirection(start: Point, end: Point, duration: number): Swipe {
  // Less than 10 px on both axes counts as still: 5 px in 800 ms is a long touch, in 700 ms it is
  // nothing.
  const still = Math.abs(end.x - start.x) < 10 && Math.abs(end.y - start.y) < 10;
  return still && duration > 700 ? SWIPE.longTouch : swipeDirection(start, end, { deadZone: 35, shortDrop: 100 });
}
