/*
 * Decides whether the caller may answer for a member, and gives the reason if not. `rulesOf` takes
 * the caller's rights and the event's counts once, and the functions it returns share them, so
 * rules made before a change don't know of it.
 */
import { MANAGER_ONLY_REASON } from '../../src/app/attendance/attendance';
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import type { Membership } from '../../src/app/team/members/membership';
import { TeamCall, manages, ownMemberships } from '../service';
import { positionOf, statusOf } from './answers';
import { attendanceSummary } from './attendance-summary';

/** Why the caller may not answer so for a member; "" if they may. */
export interface Rules {
  againstOut(member: Membership): string;
  againstIn(member: Membership): string;
  againstPosition(name: string): string;
}

/** The rules of an event as things stand now. Managers answer also when it is closed or over. */
export function rulesOf(call: TeamCall, event: TeamEvent): Rules {
  const isManager = manages(call, call.person);
  const own = ownMemberships(call, call.person);
  const { total_in_count, position_counts } = attendanceSummary(call, event);

  function againstOut(member: Membership): string {
    if (isManager) return '';
    if (!own.includes(member)) return MANAGER_ONLY_REASON;
    if (isPast(event.end_time)) return 'This event is over.';
    // Only an explicit `false` closes check-in; an event without the field is open.
    return event.is_open === false ? 'Check-in has been closed for this event.' : '';
  }

  function againstPosition(name: string): string {
    const { in_count = 0, max } = position_counts.find((position) => position.name === name) ?? {};
    // A `max` of 0 or none means no limit, and so does a position that the team doesn't have. With
    // a `max` of 2, the second player fits and the third doesn't.
    return event.position_count_enabled && max && in_count >= max ? `There is no room left at ${name}.` : '';
  }

  function lackOfRoom(member: Membership): string {
    // Whoever is in already takes up no further place.
    if (statusOf(call, event, member) === 'in') return '';
    if (event.max_players && total_in_count >= event.max_players) return 'The roster for this event is full.';
    return againstPosition(positionOf(call, event, member));
  }

  // Managers get past `againstOut`, but a lack of room holds for them too.
  return { againstOut, againstIn: (member) => againstOut(member) || lackOfRoom(member), againstPosition };
}
