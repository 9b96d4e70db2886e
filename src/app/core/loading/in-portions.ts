import { Signal, computed, effect, linkedSignal } from '@angular/core';

const PORTION = 50;

/**
 * For a long list that shows whole: its beginning at once and the rest bit by bit, so that the page keeps answering.
 * It starts over after the list was empty.
 */
export function inPortions<T>(list: () => readonly T[]): Signal<readonly T[]> {
  const isEmpty = computed(() => list().length === 0);
  const count = linkedSignal({ source: isEmpty, computation: () => PORTION });
  effect((onCleanup) => {
    if (count() >= list().length) return;
    const pause = setTimeout(() => count.update((shown) => shown + PORTION));
    onCleanup(() => clearTimeout(pause));
  });
  return computed(() => list().slice(0, count()));
}
