import { TargetState, Transition } from '@uirouter/angular';

/** A guard for states that only the team's managers may enter. All others are led to `state`. */
export function managersOr(state: string): (move: Transition) => Promise<TargetState | undefined> {
  return async (move) => {
    // The team's area has loaded this already. A plain import would make the first load larger.
    const { TeamStore } = await import('./team-store');
    const { isManager } = move.injector().get<InstanceType<typeof TeamStore>>(TeamStore);
    return isManager() ? undefined : move.router.stateService.target(state, move.params());
  };
}

export const managersOnly = managersOr('team.dashboard');
