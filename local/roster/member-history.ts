import type { Membership } from '../../src/app/roster/membership';
import type { MembershipAttendanceHistoryRow } from '../../src/app/roster/membership-repository';
import type { TeamEvent } from '../../src/app/schedule/event';
import { isPast } from '../../src/app/schedule/event-dates';
import { Service, TeamCall } from '../service';
import { inSeason } from '../team/positions-and-seasons';
import { memberOf } from './memberships';

/** What members have answered and achieved, made up from the team's past events. */
export function memberHistoryRoutes(service: Service): void {
  service.member('GET', '/api/v1/team/:team/memberships/:member/attendances', (call) =>
    answersOf(call, memberOf(call)),
  );

  const memberships = '/api/v1/teams/:team/memberships';
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${memberships}/attendanceCounts${season}`, (call) =>
      playersOf(call).map((member) => {
        const answers = eventsOfSeason(call).map((event) => answer(event, member));
        const in_count = answers.filter(({ is_attending }) => is_attending).length;
        const { player_name, avatar_file_path } = member;
        return { player_name, avatar_file_path, in_count, out_count: answers.length - in_count };
      }),
    );
    service.member('GET', `${memberships}/:member/starTotals${season}`, (call) => {
      const games = eventsOfSeason(call).length;
      return { 'First Star': (games + memberOf(call).id) % 3, 'Second Star': games % 2, 'Third Star': 0 };
    });
  }
}

/** Those who are asked to come: neither coaches nor former members. */
export const playersOf = ({ members }: TeamCall) => members.filter(({ status }) => status === 1 || status === 2);

const pastEvents = ({ events }: TeamCall) => events.filter(({ end_time }) => isPast(end_time));

function eventsOfSeason(call: TeamCall): TeamEvent[] {
  const isInSeason = inSeason(call);
  return pastEvents(call).filter(({ start_time }) => isInSeason(start_time));
}

export const answersOf = (call: TeamCall, member: Membership): MembershipAttendanceHistoryRow[] =>
  pastEvents(call).map((event) => answer(event, member));

/** The past events that a member came to, of the season that the address names, if any. */
export function attended(call: TeamCall, member: Membership): TeamEvent[] {
  return eventsOfSeason(call).filter((event) => answer(event, member).is_attending);
}

/** The same answer whenever it is asked for. */
function answer({ id, title, start_time }: TeamEvent, member: Membership): MembershipAttendanceHistoryRow {
  return {
    event: { title, date: start_time },
    position_name: member.primary_position,
    is_attending: (id * 7 + member.id * 3) % 5 > 0,
  };
}
