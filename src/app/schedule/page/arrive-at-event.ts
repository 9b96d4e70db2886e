import { TargetState, Transition } from '@uirouter/angular';
import { EventStore } from './event-store';

const PAGE = 'team.events.show';

/**
 * A past event opens on its report. An invitation's answer is on its way by now, and never gets into the address:
 * neither a reload nor going back gives it again. Both are part of the same move, so they can't cancel another.
 */
export function arriveAtEvent(move: Transition): TargetState | undefined {
  const { m, u, resp, ...params } = move.params();
  const opensOnReport = move.to().name === PAGE && move.injector().get<EventStore>(EventStore).isPast();
  if (!opensOnReport && !(m ?? u ?? resp)) return undefined;
  return move.router.stateService.target(opensOnReport ? `${PAGE}.postEventReport` : move.to(), params);
}
