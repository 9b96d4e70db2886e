import { Signal, computed, effect, untracked } from '@angular/core';
import { RecordSaver } from './record-saver';

/** The saver of the record that a component is given. It takes over each newer version that the component is given. */
export function saverOf<T extends object>(
  stored: () => T,
  find: (stored: T) => RecordSaver<T>,
): Signal<RecordSaver<T>> {
  const saver = computed(() => untracked(() => find(stored())));
  effect(() => {
    const record = stored();
    untracked(() => saver().take(record));
  });
  return saver;
}
