import { computed, effect, linkedSignal, type Signal } from '@angular/core';

const SCREEN = 7;

/**
 * The rows of a long list as they are drawn: a new `list` shows its first screen a frame before the rest. `left` tells how
 * many are still to come: keep their room free, or the list's end comes too early. Call it in the constructor.
 */
export function screenFirst<Row>(
  rows: Signal<readonly Row[]>,
  list: Signal<unknown>,
): { drawn: Signal<readonly Row[]>; left: Signal<number> } {
  const isWhole = linkedSignal({ source: list, computation: () => false });
  const drawn = computed(() => (isWhole() ? rows() : rows().slice(0, SCREEN)));
  effect(onCleanup => {
    if (isWhole() || !rows().length) return;
    const frame = requestAnimationFrame(() => isWhole.set(true));
    onCleanup(() => cancelAnimationFrame(frame));
  });
  return { drawn, left: computed(() => rows().length - drawn().length) };
}
