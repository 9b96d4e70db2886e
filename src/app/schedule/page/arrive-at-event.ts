import { TargetState, Transition } from '@uirouter/angular';
import { EventStore } from './event-store';

const PAGE = 'team.events.show';

/**
 * Leads from a past event to its report, and takes an invitation's answer out of the address, so that a reload or Back
 * doesn't give it again. `MailErrand` knows it until it is given.
 */
export function arriveAtEvent(move: Transition): TargetState | undefined {
  const { m, u, resp, ...params } = move.params();
  const opensOnReport = move.to().name === PAGE && move.injector().get<EventStore>(EventStore).isPast();
  if (!opensOnReport && !(m ?? u ?? resp)) return undefined;
  return move.router.stateService.target(opensOnReport ? `${PAGE}.postEventReport` : move.to(), params);
}
