import { Injector, Signal, computed, effect, inject, runInInjectionContext, untracked } from '@angular/core';
import { RecordSaver, Saving } from './record-saver';

/** The saver of a record that a component is given; it follows what is stored elsewhere. */
export function saverOf<T extends object>(stored: () => T, saving: () => Saving<T>): Signal<RecordSaver<T>> {
  const injector = inject(Injector);
  const create = () => runInInjectionContext(injector, () => new RecordSaver(stored(), saving()));
  const saver = computed(() => untracked(create));
  effect(() => {
    const record = stored();
    untracked(() => saver().take(record));
  });
  return saver;
}
