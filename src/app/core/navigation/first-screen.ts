import { TransitionService } from '@uirouter/angular';
import { holdsLinkToken } from './link-tokens';
import { whenIdle } from './when-idle';

/** Runs after the first screen is there. The address contains no sign-in token any more then. */
export function afterFirstScreen(transitions: TransitionService, run: () => void): void {
  const unwatch = transitions.onSuccess(
    {},
    () => {
      if (holdsLinkToken(location.href)) return;
      unwatch();
      whenIdle(run);
    },
    { priority: -1 }, // after the router has changed the address
  );
}
