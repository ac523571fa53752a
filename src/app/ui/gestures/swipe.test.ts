/*
 * Checks the two direction functions with their different limits: popups use those passed in here,
 * videos the ones fixed in touchDirection. The tables pin down the exact diagonals, the minimum
 * distances and the time limit for a still finger.
 */
import { swipeDirection } from './swipe';
import { touchDirection } from './touch-move';

const start = { x: 200, y: 400 };
/**
 * Cases give distances, since the result depends on the difference between the points and not on
 * where the touch began.
 */
const by = (dx: number, dy: number) => ({ x: start.x + dx, y: start.y + dy });
const popup = { deadZone: 20, shortDrop: 50 };

describe('directions of a touch', () => {
  it.each([
    ['a short pull', 0, 40, 0],
    ['a pull down', 0, 60, 2],
    ['exactly 45 degrees down', 60, 60, 4],
    ['exactly 135 degrees', -60, 60, 3],
    ['exactly -45 degrees', 60, -60, 1],
    ['exactly -135 degrees', -60, -60, 1],
    ['left along the axis', -30, 0, 3],
  ])('%s on a popup', (_, dx, dy, direction) => {
    expect(swipeDirection(start, by(dx, dy), popup)).toBe(direction);
  });

  it.each([
    ['a drop of 90 px', 0, 90, 100, 0],
    ['a drop of 120 px', 0, 120, 100, 2],
    ['40 px up', 0, -40, 100, 1],
    ['a still finger, long', 5, 0, 800, 5],
    ['a still finger, short', 5, 0, 700, 0],
    ['a long swipe', -90, 0, 900, 3],
    ['a thumb that sinks on its way', 240, 20, 300, 4],
  ])('%s on a video', (_, dx, dy, duration, direction) => {
    expect(touchDirection(start, by(dx, dy), duration)).toBe(direction);
  });
});
