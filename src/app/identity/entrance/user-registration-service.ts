import { Injectable, inject } from '@angular/core';
import { RawParams, StateService } from '@uirouter/angular';
import { canEnter } from '../../core/navigation/can-enter';
import { MailErrand } from '../../core/navigation/mail-errand';
import { PreviousState } from '../../core/navigation/previous-state';

/** Where a person was going before they had to sign in or to sign up. */
export interface TargetState {
  name: string;
  /** The parameters twice: as a text for an address, and as values for the router. */
  params: { json?: string; raw: RawParams };
}

@Injectable({ providedIn: 'root' })
export class UserRegistrationService {
  private readonly states = inject(StateService);
  private readonly previousState = inject(PreviousState);
  private readonly errand = inject(MailErrand);

  getTargetState({ dest, destParams }: { dest?: string; destParams?: string }): TargetState {
    if (dest) return { name: dest, params: { json: destParams, raw: readParams(destParams) } };
    const { destination } = this.previousState;
    if (!destination) return { name: 'user.home', params: { json: '', raw: {} } };
    const { name, params } = destination;
    return { name, params: { json: JSON.stringify(params), raw: params } };
  }

  /** Opens the page, or the person's home if there is no such page. Back doesn't lead to the sign-in again. */
  goTo(target: TargetState): void {
    const { name, params } = this.errand.pending ?? { name: target.name, params: target.params.raw };
    // `inherit: false`, so that the parameters of this page don't go along to the next one.
    const options = { location: 'replace', inherit: false } as const;
    if (canEnter(this.states, name, params)) this.states.go(name, params, options);
    else this.states.go('user.home', {}, options);
  }
}

/** The parameters from an address. Objects are left out: a made-up link must not decide which records a page shows. */
export function readParams(json?: string | null): RawParams {
  try {
    const params = Object.entries<unknown>(JSON.parse(json || '{}') ?? {});
    return Object.fromEntries(params.filter(([, value]) => typeof value !== 'object'));
  } catch {
    return {};
  }
}
