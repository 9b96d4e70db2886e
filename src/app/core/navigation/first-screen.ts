import { TransitionService } from '@uirouter/angular';
import { holdsLinkToken } from './link-tokens';
import { whenIdle } from './when-idle';

/** Runs once a screen can be used and the address holds no sign-in token any more. */
export function afterFirstScreen(transitions: TransitionService, run: () => void): void {
  const unwatch = transitions.onSuccess(
    {},
    () => {
      if (holdsLinkToken(location.href)) return;
      unwatch();
      whenIdle(run);
    },
    { priority: -1 }, // when the address has followed
  );
}
