import { EnvironmentInjector, Type, createEnvironmentInjector } from '@angular/core';
import { ProviderLike, Transition } from '@uirouter/angular';

/**
 * A state's resolve that gives each visit of the state a new store, which every view in and below the state can
 * inject. A late answer for the last visit can't reach the next one, and a change that fails leaves the old store alone.
 */
export function visitStore<T>(store: Type<T>): ProviderLike {
  return {
    provide: store,
    deps: [EnvironmentInjector, Transition],
    useFactory: (parent: EnvironmentInjector, transition: Transition): T => {
      const visit = createEnvironmentInjector([store, { provide: Transition, useValue: transition }], parent);
      const value = visit.get(store);
      endWithVisit(transition, value, () => visit.destroy());
      return value;
    },
  };
}

/** Ends the visit when its transition fails, or once a later one has left the state and its views are gone. */
function endWithVisit(transition: Transition, value: unknown, end: () => void): void {
  const unwatch = transition.router.transitionService.onSuccess(
    {},
    (later) => {
      const left = later.treeChanges('exiting').some((node) => node.resolvables.some(({ data }) => data === value));
      if (!left) return;
      unwatch();
      end();
    },
    { priority: -1000 },
  );
  transition.promise.catch(() => {
    unwatch();
    end();
  });
}
