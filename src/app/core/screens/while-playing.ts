import { computed, type Signal } from '@angular/core';

import { whileShown } from './shown-page';

/**
 * Asks every `pause` milliseconds while the screen is shown and its match in play, one request at a time, and once more when
 * that is over: what happened last is told only then. Call it in the constructor.
 */
export function whilePlaying(shown: Signal<boolean>, isPlaying: () => boolean, pause: number, load: () => Promise<unknown>): void {
  const playing = computed(isPlaying);
  let running: Promise<unknown> | undefined;
  const ask = (): void => {
    running = load().finally(() => (running = undefined));
  };
  whileShown(
    computed(() => shown() && playing()),
    () => {
      const poll = setInterval(() => {
        if (!running) ask();
      }, pause);
      return () => {
        clearInterval(poll);
        if (shown() && !playing()) void Promise.resolve(running).then(ask);
      };
    },
  );
}
