import { inject } from '@angular/core';
import { TargetState, Transition, UIRouterGlobals } from '@uirouter/angular';
import { MailErrand } from '../core/navigation/mail-errand';
import { AuthTokenStorage } from '../identity/session/auth-token-storage';

/** The parameters of the state "register". */
export interface RegistrationParams {
  email?: string;
  name?: string;
  key?: string;
  dest?: string;
  destParams?: string;
  activationCode: string | null;
  pmid: string | null;
  team_token: string | null;
}

/** Keeps what a one-tap link has passed on, such as an activation code, out of the form's address. */
export function keepWhatLinkBrings(move: Transition): TargetState | undefined {
  const params = move.params();
  if (move.from().name !== 'vade' || !Object.values(params).some(Boolean)) return undefined;
  const { signedInAt } = move.injector().get<AuthTokenStorage>(AuthTokenStorage).current;
  move.injector().get<MailErrand>(MailErrand).keepForForm(params, signedInAt);
  return move.router.stateService.target('register');
}

export function injectRegistrationParams(): RegistrationParams {
  const { signedInAt } = inject(AuthTokenStorage).current;
  const params = inject(MailErrand).broughtToForm(signedInAt) ?? { ...inject(UIRouterGlobals).params };
  return params as unknown as RegistrationParams;
}
