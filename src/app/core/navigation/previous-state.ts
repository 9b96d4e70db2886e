import { Injectable, inject } from '@angular/core';
import { Param, RawParams, StateObject, Transition, UIRouterGlobals } from '@uirouter/angular';
import { UserRegistrationInvalidTargetStates } from './invalid-target-states';

export interface Destination {
  name: string;
  params: RawParams;
}

/** Remembers the page to return to after signing in, or after cancelling. */
@Injectable({ providedIn: 'root' })
export class PreviousState {
  private readonly globals = inject(UIRouterGlobals);
  private remembered: Destination | undefined;
  /** What was remembered before the present move. A move that comes from a redirect doesn't change it. */
  private rememberedBefore: Destination | undefined;
  /** For `injectFoundAgain`: what was chosen on the pages that were left. */
  choices = new Map<string, unknown>();

  /** Where a person was, or was going, when they were asked to sign in. */
  get destination(): Destination | undefined {
    return this.remembered;
  }

  /** Where "Cancel" and links back lead; undefined if that would be the same page. */
  get wayBack(): Destination | undefined {
    const { $current, params } = this.globals;
    const here = destination($current, params);
    const isHere =
      this.remembered?.name === here.name && Param.equals($current.parameters(), this.remembered.params, here.params);
    return isHere ? undefined : this.remembered;
  }

  forget(): void {
    this.remembered = undefined;
    // A new map: the open page still writes into the old one when it closes, and the next person must not get that.
    this.choices = new Map();
  }

  /** Follows a move as it starts, whether or not it will succeed. */
  follow(move: Transition): void {
    if (move.params()['wasUnauthorized']) return this.forget();
    if (!move.redirectedFrom()) this.rememberedBefore = this.remembered;
    const ends = [destination(move.$from(), move.params('from')), destination(move.$to(), move.params('to'))];
    this.remembered =
      ends.find(({ name }) => name && !UserRegistrationInvalidTargetStates.includes(name)) ?? this.rememberedBefore;
  }
}

/** Without the parameters that count only once, such as an answer that a link gives. */
function destination(state: StateObject, params: RawParams): Destination {
  const kept = state.parameters().filter(({ id, inherit }) => inherit !== false && (params[id] ?? null) !== null);
  return { name: state.name, params: Object.fromEntries(kept.map(({ id }) => [id, params[id]])) };
}

/** The address of the page that a move leads to, without the parameters that count only once. */
export function addressOf(move: Transition): string {
  const { name, params } = destination(move.$to(), move.params());
  return move.router.stateService.href(name, params, { inherit: false }) ?? '';
}
