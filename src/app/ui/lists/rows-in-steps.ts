import { computed, effect, linkedSignal, type Signal } from '@angular/core';

const FIRST = 8;
const STEP = 7;

/**
 * The rows of a long list as they are drawn: first a screen, then a few more a frame, so that a new page of them never
 * halts the scroll. `left` tells how many are still to come: keep their room free, or the list's end comes too early.
 * Call it in the constructor; it begins anew when `list` changes.
 */
export function rowsInSteps<Row>(
  rows: Signal<readonly Row[]>,
  list: Signal<unknown>,
): { drawn: Signal<readonly Row[]>; left: Signal<number> } {
  const count = linkedSignal({ source: list, computation: () => FIRST });
  const left = computed(() => Math.max(rows().length - count(), 0));
  effect(onCleanup => {
    if (!left()) return;
    const frame = requestAnimationFrame(() => count.update(drawn => drawn + STEP));
    onCleanup(() => cancelAnimationFrame(frame));
  });
  return { drawn: computed(() => (left() ? rows().slice(0, count()) : rows())), left };
}
