import { Injector } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { neededNow } from '../../core/navigation/screen';
import { TeamStore } from '../team-store';

/** A guard for planning events: waits for changed defaults to be stored, and asks for a missing team profile. */
export async function needsTeamProfile(move: Transition): Promise<void> {
  const store = move.injector().get<TeamStore>(TeamStore);
  await store.upToDate();
  if (store.profile().version || !store.profileRead.isKnown()) return;
  const injector = move.injector().get<Injector>(Injector);
  const { openUpdateTeamDialog } = await neededNow(() => import('./update-team-dialog'));
  move.onSuccess({}, () => openUpdateTeamDialog(injector));
}
