export interface Point {
  x: number;
  y: number;
}

export const SWIPE = { none: 0, up: 1, down: 2, left: 3, right: 4, longTouch: 5 } as const;
export type Swipe = (typeof SWIPE)[keyof typeof SWIPE];

/** Pixels under which a touch says nothing; a drop has to be longer, since pages are pulled down for other reasons too. */
export interface SwipeLimits {
  deadZone: number;
  shortDrop: number;
}

export function swipeDirection(start: Point, end: Point, { deadZone, shortDrop }: SwipeLimits): Exclude<Swipe, 5> {
  const dx = end.x - start.x;
  const dy = end.y - start.y;
  if (Math.abs(dx) < deadZone && Math.abs(dy) < deadZone) return SWIPE.none;
  const angle = (Math.atan2(dy, dx) * 180) / Math.PI;
  if (angle >= -135 && angle <= -45) return SWIPE.up;
  if (angle > 45 && angle < 135) return dy < shortDrop ? SWIPE.none : SWIPE.down;
  return angle >= 135 || angle < -135 ? SWIPE.left : SWIPE.right;
}

/** Where the finger is, in page coordinates; of several fingers the first. */
export function touchPoint(event: TouchEvent): Point {
  const touch = event.touches[0] ?? event.changedTouches[0];
  return { x: touch?.pageX ?? 0, y: touch?.pageY ?? 0 };
}
