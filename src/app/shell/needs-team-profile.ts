import { Injector } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { TeamStore } from '../team/team-store';

/** For states that plan events: a team without a profile has to be described first. */
export function needsTeamProfile(move: Transition): void {
  const { profile } = move.injector().get<TeamStore>(TeamStore);
  if (profile().version) return;
  const injector = move.injector().get<Injector>(Injector);
  move.onSuccess({}, async () => (await import('./update-team-dialog')).openUpdateTeamDialog(injector));
}
