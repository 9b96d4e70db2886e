import { Injector } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { neededNow } from '../../core/navigation/screen';
import { TeamStore } from '../team-store';

/** For states that plan events: a team without a profile has to be described first. */
export async function needsTeamProfile(move: Transition): Promise<void> {
  const { profile } = move.injector().get<TeamStore>(TeamStore);
  if (profile().version) return;
  const injector = move.injector().get<Injector>(Injector);
  const { openUpdateTeamDialog } = await neededNow(() => import('./update-team-dialog'));
  move.onSuccess({}, () => openUpdateTeamDialog(injector));
}
