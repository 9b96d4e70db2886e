import { Signal, computed, effect, linkedSignal } from '@angular/core';

/** Draws a long list bit by bit, so that the page can be used meanwhile. It begins again for each new search. */
export function inPortions<T>(list: () => readonly T[], portion = 50, query = () => ''): Signal<readonly T[]> {
  const isEmpty = computed(() => list().length === 0);
  const count = linkedSignal({ source: () => [isEmpty(), query()], computation: () => portion });
  effect((onCleanup) => {
    if (count() >= list().length) return;
    const pause = setTimeout(() => count.update((shown) => shown + portion));
    onCleanup(() => clearTimeout(pause));
  });
  return computed(() => list().slice(0, count()));
}
