import { inject } from '@angular/core';
import { StateObject, UIRouter } from '@uirouter/angular';
import { loadCodeOf } from '../../core/navigation/late';
import { whenIdle } from '../../core/navigation/when-idle';
import { CurrentUser } from '../../identity/current-user';

/** The page that most people open next. */
const NEXT = 'team.events.show';

/**
 * Loads the code of an event's page and then of the current area's other pages when the browser is idle, so that people
 * don't wait for it later. Visitors load nothing ahead.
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
      // Includes the frames of areas inside this one, but not their pages.
      const others = states.filter(({ parent }) => parent && areaOf(parent) === area);
      try {
        for (const state of [...next, ...others]) await loadCodeOf(state);
      } catch {
        // Without a connection, each page's code is loaded when it is needed.
      }
    });
  });
}

/** The innermost state that fills the whole page. */
function areaOf({ path }: StateObject): StateObject | undefined {
  return path.findLast(({ views = {} }) => Object.values(views).some(({ $uiViewName }) => $uiViewName === 'main'));
}
