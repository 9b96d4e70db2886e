import { inject } from '@angular/core';
import { StateObject, UIRouter } from '@uirouter/angular';
import { loadCodeOf } from '../../core/navigation/late';
import { whenIdle } from '../../core/navigation/when-idle';
import { CurrentUser } from '../../identity/current-user';

/** Once someone who is signed in has entered an area, fetches its other pages, so that no move within it waits. */
export function fetchAhead(): void {
  const { transitionService, stateRegistry } = inject(UIRouter);
  const user = inject(CurrentUser);
  const fetched = new Set<StateObject>();

  transitionService.onSuccess({}, (move) => {
    const area = areaOf(move.$to());
    whenIdle(async () => {
      if (!area || !(await user.isAuthenticated()) || fetched.has(area)) return;
      fetched.add(area);
      // With the frames of the areas that lie within it, but not their pages.
      const states = stateRegistry.get().flatMap((state) => state.$$state?.() ?? []);
      try {
        for (const state of states.filter(({ parent }) => parent && areaOf(parent) === area)) await loadCodeOf(state);
      } catch {
        // Without a connection, each page is fetched when it is needed.
      }
    });
  });
}

/** The innermost state that fills the whole page. */
function areaOf({ path }: StateObject): StateObject | undefined {
  return path.findLast(({ views = {} }) => Object.values(views).some(({ $uiViewName }) => $uiViewName === 'main'));
}
