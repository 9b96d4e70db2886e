import { Injector } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { neededNow } from '../../core/navigation/screen';
import { TeamStore } from '../team-store';

/** For states that plan events: a team without a profile has to be described first, and new defaults have to count. */
export async function needsTeamProfile(move: Transition): Promise<void> {
  const store = move.injector().get<TeamStore>(TeamStore);
  await store.upToDate();
  if (store.profile().version || !store.profileRead.isKnown()) return;
  const injector = move.injector().get<Injector>(Injector);
  const { openUpdateTeamDialog } = await neededNow(() => import('./update-team-dialog'));
  move.onSuccess({}, () => openUpdateTeamDialog(injector));
}
