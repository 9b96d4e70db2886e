import { TargetState, Transition } from '@uirouter/angular';

/** For states that only the team's managers enter: everyone else is led to the team's home. */
export async function managersOnly(move: Transition): Promise<TargetState | undefined> {
  // Loaded with the team by now; a plain import would put it into the first load.
  const { TeamStore } = await import('./team-store');
  const { isManager } = move.injector().get<InstanceType<typeof TeamStore>>(TeamStore);
  return isManager() ? undefined : move.router.stateService.target('team.dashboard', move.params());
}
