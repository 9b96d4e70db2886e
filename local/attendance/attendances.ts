import type { Attendance } from '../../src/app/attendance/attendance';
import type { Membership } from '../../src/app/roster/membership';
import type { TeamEvent } from '../../src/app/schedule/event';
import { isPast } from '../../src/app/schedule/event-dates';
import { refuse } from '../refusal';
import { keepAnswer } from '../schedule/activity';
import { answerKey, statusOf } from './answers';
import { eventOf } from '../schedule/event-file';
import { Service, TeamCall, manages, ownMemberships } from '../service';

export function attendanceRoutes(service: Service): void {
  const attendances = '/api/v3/teams/:team/events/:event/attendances';

  service.member('GET', `${attendances}/self`, (call) =>
    ownMemberships(call, call.person)
      .filter(({ status }) => status === 1 || status === 2)
      .map((member) => attendanceOf(call, member)),
  );
  service.member('GET', `${attendances}/membership/:member`, (call) => attendanceOf(call, memberOf(call)));
  service.member('GET', `${attendances}/:id`, (call) => attendanceOf(call, memberOf(call)));
  service.member('POST', attendances, respond);
  service.member('POST', `${attendances}/:id`, respond);
}

function respond(call: TeamCall): Attendance {
  const member = memberOf(call);
  const before = attendanceOf(call, member);
  const { status } = call.body as Attendance;
  if (status !== 'in' && status !== 'out') throw refuse(400, 'Answer "in" or "out".');
  if (!before[`can_respond_${status}`]) throw refuse(409, before[`can_not_respond_${status}_reason`]);
  keepAnswer(call, eventOf(call), member, status);
  return attendanceOf(call, member);
}

function memberOf({ members, params, query }: TeamCall): Membership {
  const member = members.find(({ id }) => id === Number(params['member'] ?? query['member_id']));
  if (!member) throw refuse(404, 'There is no such member.');
  return member;
}

function attendanceOf(call: TeamCall, member: Membership): Attendance {
  const event = eventOf(call);
  const reason = reasonAgainst(call, event, member);
  return {
    event_id: event.id,
    member_id: member.id,
    member_name: member.player_name ?? '',
    status: statusOf(call, event, member),
    can_respond_in: !reason,
    can_respond_out: !reason,
    can_not_respond_in_reason: reason,
    can_not_respond_out_reason: reason,
    ...call.answers.get(answerKey(event, member)),
  };
}

function reasonAgainst(call: TeamCall, event: TeamEvent, member: Membership): string {
  if (isPast(event.end_time)) return 'This event is over.';
  if (event.is_open === false) return 'This event takes no answers.';
  const mayAnswer = manages(call, call.person) || ownMemberships(call, call.person).includes(member);
  return mayAnswer ? '' : 'Only team managers can respond for other players.';
}
