import { EnvironmentInjector, Type, createEnvironmentInjector } from '@angular/core';
import { PathNode, ResolvableLiteral, Transition } from '@uirouter/angular';

/**
 * A state's resolve that gives each visit of the state a new store, which every view in and below the state can inject.
 * A late answer for the last visit can't reach the next one. If a move fails, the open page keeps its store.
 */
export function visitStore<T>(store: Type<T>): ResolvableLiteral {
  return {
    token: store,
    deps: [EnvironmentInjector, Transition],
    resolveFn: (parent: EnvironmentInjector, transition: Transition): T => {
      const visit = createEnvironmentInjector([store, { provide: Transition, useValue: transition }], parent);
      const value = visit.get(store);
      endWithVisit(transition, value, () => visit.destroy());
      return value;
    },
  };
}

/** Destroys the store when neither the shown page nor the one that is being opened needs it. */
function endWithVisit({ router }: Transition, value: unknown, end: () => void): void {
  const belongsTo = (path: PathNode[] = []) =>
    path.some((node) => node.resolvables.some((resolvable) => resolvable.data === value));

  const look = (ended: Transition) => {
    const { transition: latest, successfulTransitions } = router.globals;
    const isForwarded = ended.error()?.redirected;
    const isPending = latest !== ended && belongsTo(latest?.treeChanges('to'));
    if (isForwarded || isPending || belongsTo(successfulTransitions.peekTail()?.treeChanges('to'))) return;
    for (const unwatch of watches) unwatch();
    end();
  };
  // With a low priority, because the views of the last page use the store until they are gone.
  const watches = [
    router.transitionService.onSuccess({}, look, { priority: -1000 }),
    router.transitionService.onError({}, look, { priority: -1000 }),
  ];
}
