import { DestroyRef, inject } from '@angular/core';

/**
 * Listens to touches as long as the directive lives. Passive, so that scrolling never waits for us, and outside of the
 * template, so that a move of the finger redraws nothing. Call it in the constructor.
 */
export function touchListener(element: HTMLElement): (type: TouchType, handle: (event: TouchEvent) => void) => void {
  const ended = new AbortController();
  inject(DestroyRef).onDestroy(() => ended.abort());
  return (type, handle) => element.addEventListener(type, handle, { passive: true, signal: ended.signal });
}

export type TouchType = 'touchstart' | 'touchmove' | 'touchend';
