import { Signal, computed, effect, signal } from '@angular/core';

/** Enough rows to fill a large screen. */
const PORTION = 15;
/** Leaves the browser time to paint and to answer between two portions, in milliseconds. */
const PAUSE = 40;

/** A long list's first rows at once, and the others a few at a time, so that its length doesn't hold up its screen. */
export function inPortions<T>(list: Signal<T[]>): Signal<T[]> {
  const count = signal(PORTION);
  effect((onCleanup) => {
    if (count() >= list().length) return;
    const next = setTimeout(() => count.update((shown) => shown + PORTION), PAUSE);
    onCleanup(() => clearTimeout(next));
  });
  return computed(() => list().slice(0, count()));
}
