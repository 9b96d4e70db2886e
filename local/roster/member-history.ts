import type { Membership } from '../../src/app/roster/membership';
import type { MembershipAttendanceHistoryRow } from '../../src/app/roster/membership-repository';
import type { TeamEvent } from '../../src/app/schedule/event';
import { isPast } from '../../src/app/schedule/event-dates';
import { refuse } from '../refusal';
import { Service, TeamCall } from '../service';
import { memberOf } from './memberships';

/** What members have answered and achieved, made up from the team's past events. */
export function memberHistoryRoutes(service: Service): void {
  service.member('GET', '/api/v1/team/:team/memberships/:member/attendances', (call) => {
    const member = memberOf(call);
    return pastEvents(call).map((event) => answer(event, member));
  });

  const memberships = '/api/v1/teams/:team/memberships';
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${memberships}/attendanceCounts${season}`, (call) =>
      call.members
        .filter(({ status }) => status === 1 || status === 2)
        .map((member) => {
          const answers = eventsOfSeason(call).map((event) => answer(event, member));
          const in_count = answers.filter(({ is_attending }) => is_attending).length;
          const { player_name, avatar_file_path } = member;
          return { player_name, avatar_file_path, in_count, out_count: answers.length - in_count };
        }),
    );
    service.member('GET', `${memberships}/:member/statTotals${season}`, (call) => {
      const member = memberOf(call);
      const games = eventsOfSeason(call).filter((event) => answer(event, member).is_attending).length;
      return { name: member.player_name, 'Games Played': games, Goals: (games * member.id) % 7, Assists: games % 5 };
    });
    service.member('GET', `${memberships}/:member/starTotals${season}`, (call) => {
      const games = eventsOfSeason(call).length;
      return { 'First Star': (games + memberOf(call).id) % 3, 'Second Star': games % 2, 'Third Star': 0 };
    });
  }
}

const pastEvents = ({ events }: TeamCall) => events.filter(({ end_time }) => isPast(end_time));

function eventsOfSeason(call: TeamCall): TeamEvent[] {
  if (!call.params['season']) return pastEvents(call);
  const season = call.seasons.find(({ id }) => id === Number(call.params['season']));
  if (!season) throw refuse(404, 'There is no such season.');
  const { start_date = '', end_date = '9999' } = season;
  return pastEvents(call).filter(({ start_time }) => start_time >= start_date && start_time <= end_date);
}

/** The same answer whenever it is asked for. */
function answer({ id, title, start_time }: TeamEvent, member: Membership): MembershipAttendanceHistoryRow {
  return {
    event: { title, date: start_time },
    position_name: member.primary_position,
    is_attending: (id * 7 + member.id * 3) % 5 > 0,
  };
}
