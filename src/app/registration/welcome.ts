/*
 * Acts as a redirect: it reads the transition's parameters, records the registration, shows a
 * toast and returns the state to go to, or undefined to let the move carry on.
 */
import { TargetState, Transition } from '@uirouter/angular';
import { canEnter } from '../core/navigation/can-enter';
import { ToastService } from '../core/toasts/toast-service';
import { readParams } from '../identity/entrance/user-registration-service';
import { UserRegistrationAnalyticsService } from './user-registration-analytics-service';

/** Greets a person whose account is complete, and sends them on to where they were going. */
export function welcome(move: Transition): TargetState | undefined {
  const { dest, destParams, oAuthClientDetails, pmid, team_token } = move.params();
  move.injector().get(UserRegistrationAnalyticsService).recordCompletedRegistration(pmid, team_token);
  move.injector().get(ToastService).toast('Welcome to Vantreo Zave!');

  // `dest` wins over the OAuth details. With neither, `name` is still 'oauth_authorize', so
  // `isGiven` is needed to prevent that redirect.
  const [name, json] = dest ? [dest, destParams] : ['oauth_authorize', oAuthClientDetails];
  const params = readParams(json);
  const { stateService } = move.router;
  const isGiven = Boolean(dest || oAuthClientDetails);
  return isGiven && canEnter(stateService, name, params) ? stateService.target(name, params) : undefined;
}
