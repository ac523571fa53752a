import type { Signal } from '@angular/core';

import { whileShown } from './shown-page';

/**
 * Asks every `pause` milliseconds while the screen is shown, one request at a time; back on the screen it asks at once if it
 * rested for longer. Call it in the constructor.
 */
export function pollWhile(shown: Signal<unknown>, pause: number | (() => number), ask: () => Promise<unknown>): void {
  let isAsking = false;
  let askedAt = Date.now();
  const next = (): void => {
    if (isAsking) return;
    isAsking = true;
    askedAt = Date.now();
    void ask().finally(() => (isAsking = false));
  };
  whileShown(shown, () => {
    const ms = typeof pause === 'number' ? pause : pause();
    if (Date.now() - askedAt >= ms) next();
    const poll = setInterval(next, ms);
    return () => clearInterval(poll);
  });
}
