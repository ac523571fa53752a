import { effect, type Signal, signal } from '@angular/core';

/** The first blocks fill the screen. */
const FIRST = 3;

/**
 * How many of the blocks of a long page are drawn: those below the first screen come one after the other, so that a tap gets
 * through in between. Call it in the constructor.
 */
export function oneByOne(count: () => number): Signal<number> {
  const drawn = signal(FIRST);
  effect(onCleanup => {
    if (drawn() >= count()) return;
    const next = setTimeout(() => drawn.update(now => now + 1));
    onCleanup(() => clearTimeout(next));
  });
  return drawn.asReadonly();
}
