import { Injectable, inject } from '@angular/core';
import { RawParams, StateService } from '@uirouter/angular';
import { canEnter } from '../../core/navigation/can-enter';
import { MailErrand } from '../../core/navigation/mail-errand';
import { PreviousState } from '../../core/navigation/previous-state';

/** Where a person was going before they had to sign in or to sign up. */
export interface TargetState {
  name: string;
  /** The same parameters twice: as a screen passes them on in an address, and as a move takes them. */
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

  /** Sends the person on; home when there is no such place. Going back doesn't lead to the entrance again. */
  goTo(target: TargetState): void {
    const { name, params } = this.errand.pending ?? { name: target.name, params: target.params.raw };
    // Whatever the page had in its address stays behind, also when the way leads to the same page.
    const options = { location: 'replace', inherit: false } as const;
    if (canEnter(this.states, name, params)) this.states.go(name, params, options);
    else this.states.go('user.home', {}, options);
  }
}

/** The parameters written in an address. Whoever made that must not choose the records that a page shows. */
export function readParams(json?: string | null): RawParams {
  try {
    const params = Object.entries<unknown>(JSON.parse(json || '{}') ?? {});
    return Object.fromEntries(params.filter(([, value]) => typeof value !== 'object'));
  } catch {
    return {};
  }
}
