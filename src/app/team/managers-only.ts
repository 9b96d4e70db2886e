import { TargetState, Transition } from '@uirouter/angular';

/** For states that only the team's managers enter: everyone else is led to this state of the team. */
export function managersOr(state: string): (move: Transition) => Promise<TargetState | undefined> {
  return async (move) => {
    // Loaded with the team by now; a plain import would put it into the first load.
    const { TeamStore } = await import('./team-store');
    const { isManager } = move.injector().get<InstanceType<typeof TeamStore>>(TeamStore);
    return isManager() ? undefined : move.router.stateService.target(state, move.params());
  };
}

export const managersOnly = managersOr('team.dashboard');
