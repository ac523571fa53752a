import { computed, type Signal } from '@angular/core';

import { MatchStatus } from '../sports/match-status';
import type { RaceType } from '../sports/sport';
import { pollWhile } from './poll-while';
import { whileShown } from './shown-page';

/** On a bad line once isn't enough: nothing asks later. */
const LAST_LOOKS_MS = [0, 15_000, 60_000];

/**
 * Follows a match: asks every `pause` milliseconds while the screen is shown and the match in play, and a few times more when
 * that is over, though nobody saw it play: what happened last is told only then. Call it in the constructor.
 */
export function whilePlaying(
  shown: Signal<boolean>,
  sport: RaceType,
  status: () => number | undefined,
  pause: number,
  load: () => Promise<unknown>,
): void {
  const stage = computed(() => {
    if (MatchStatus.matching(status(), sport)) return 'playing';
    return status() === undefined || MatchStatus.beforeMatch(status(), sport) ? 'coming' : 'over';
  });
  let running: Promise<unknown> = Promise.resolve();
  const ask = (): Promise<unknown> => (running = load());
  pollWhile(
    computed(() => shown() && stage() === 'playing'),
    pause,
    ask,
  );
  let before: string | undefined;
  whileShown(
    computed(() => shown() && stage()),
    () => {
      // What it was opened with, the screen has loaded by itself.
      const isEnd = stage() === 'over' && before && before !== 'over';
      const looks = isEnd ? LAST_LOOKS_MS.map(pause => setTimeout(() => void running.finally(ask), pause)) : [];
      before = stage();
      return () => looks.forEach(clearTimeout);
    },
  );
}
