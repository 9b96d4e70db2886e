import { inject } from '@angular/core';
import { StateObject, UIRouter } from '@uirouter/angular';
import { loadCodeOf } from '../../core/navigation/late';
import { whenIdle } from '../../core/navigation/when-idle';
import { CurrentUser } from '../../identity/current-user';

/** What most people open next, also from the home. */
const NEXT = 'team.events.show';

/**
 * Once someone who is signed in has entered an area, fetches the page of an event and then the area's other pages, so
 * that no move there waits.
 */
export function fetchAhead(): void {
  const { transitionService, stateRegistry } = inject(UIRouter);
  const user = inject(CurrentUser);
  const fetched = new Set<StateObject>();

  transitionService.onSuccess({}, (move) => {
    const area = areaOf(move.$to());
    whenIdle(async () => {
      if (!area || !(await user.isAuthenticated()) || fetched.has(area)) return;
      fetched.add(area);
      const states = stateRegistry.get().flatMap((state) => state.$$state?.() ?? []);
      const next = states.find(({ name }) => name === NEXT)?.path ?? [];
      // With the frames of the areas that lie within it, but not their pages.
      const others = states.filter(({ parent }) => parent && areaOf(parent) === area);
      try {
        for (const state of [...next, ...others]) await loadCodeOf(state);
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
