import { TargetState, Transition } from '@uirouter/angular';
import { TeamStore } from './team-store';

/** For states that only the team's managers enter: everyone else is led to the team's home. */
export function managersOnly(move: Transition): TargetState | undefined {
  const { isManager } = move.injector().get<TeamStore>(TeamStore);
  return isManager() ? undefined : move.router.stateService.target('team.dashboard', move.params());
}
