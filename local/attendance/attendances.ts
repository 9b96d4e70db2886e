/*
 * Answers requests about who comes to an event, and takes new answers and positions. Reading and
 * writing share `attendanceFor`, which joins a member's stored answer with what the rules allow
 * the caller. The writing routes look at that record first, refuse by it, store the change and
 * then build the record anew.
 */
import type { Attendance } from '../../src/app/attendance/attendance';
import type { Membership } from '../../src/app/team/members/membership';
import { refuse } from '../refusal';
import { playersOf } from '../roster/member-history';
import { memberOf } from '../roster/memberships';
import { keepAnswer, noteActivity } from '../schedule/activity';
import { eventOf } from '../schedule/event-file';
import { Service, TeamCall, ownMemberships } from '../service';
import { answerId, answerKey, positionOf, statusOf } from './answers';
import { rulesOf } from './rules';

export function attendanceRoutes(service: Service): void {
  const attendances = '/api/v3/teams/:team/events/:event/attendances';

  service.member('GET', attendances, (call) => {
    const own = ownMemberships(call, call.person);
    const others = playersOf(call).filter((member) => !own.includes(member));
    // `attendanceFor(call)` runs once here, so the event and its rules are worked out once for the
    // whole list.
    return others.map(attendanceFor(call));
  });
  service.member('GET', `${attendances}/self`, (call) => {
    const own = ownMemberships(call, call.person);
    const players = playersOf(call).filter((member) => own.includes(member));
    return players.map(attendanceFor(call));
  });
  service.member('GET', `${attendances}/membership/:member`, attendanceOf);
  service.member('GET', `${attendances}/:id`, attendanceOf);
  // Both forms find the member by `member_id` in the query; the id in the path isn't read.
  for (const record of ['', '/:id']) {
    service.member('POST', attendances + record, respond);
    service.manager('POST', `/api/v1/teams/:team/events/:event/attendances${record}/position`, assignPosition);
  }
}

function respond(call: TeamCall): Attendance {
  const before = attendanceOf(call);
  const { status } = call.body as Attendance;
  // This has to come first, since the status becomes part of the field names on the next line.
  if (status !== 'in' && status !== 'out') throw refuse(400, 'Answer "in" or "out".');
  if (!before[`can_respond_${status}`]) throw refuse(409, before[`can_not_respond_${status}_reason`]);
  keepAnswer(call, eventOf(call), memberAsked(call), status);
  // Built again rather than reusing `before`, because the new answer can change the counts and so
  // what is still allowed.
  return attendanceOf(call);
}

function assignPosition(call: TeamCall): Attendance {
  const [event, member, before] = [eventOf(call), memberAsked(call), attendanceOf(call)];
  const position = call.positions.find(({ name }) => name === call.body.position_name)?.name;
  if (!position) throw refuse(409, 'The team has no such position.');
  if (before.status !== 'in') throw refuse(409, 'Only players who are in have a position.');
  // Keeping the same position skips the check for room, as the player already counts there. With 2
  // of 2 places taken, one of those two would otherwise be refused their own place.
  const reason = position !== before.position_name && rulesOf(call, event).againstPosition(position);
  if (reason) throw refuse(409, reason);
  // Replaces the whole entry, so the status is given again. An answer that the example made up
  // becomes a stored one here.
  call.answers.set(answerKey(event, member), { status: 'in', position_name: position });
  noteActivity(call, event, 'default', `${member.player_name} plays ${position}`);
  return attendanceOf(call);
}

const memberAsked = (call: TeamCall) => memberOf(call, call.params['member'] ?? call.query['member_id']);

const attendanceOf = (call: TeamCall) => attendanceFor(call)(memberAsked(call));

/**
 * The rules are a snapshot of the moment of this call. After an answer has changed, call this
 * again instead of keeping the returned function.
 */
function attendanceFor(call: TeamCall): (member: Membership) => Attendance {
  const event = eventOf(call);
  const rules = rulesOf(call, event);
  return (member) => {
    const key = answerKey(event, member);
    const [againstIn, againstOut] = [rules.againstIn(member), rules.againstOut(member)];
    return {
      id: answerId(call, event, member),
      event_id: event.id,
      team_token: call.team.token,
      member_id: member.id,
      member_name: member.player_name,
      member_status: member.status,
      member_type: member.type,
      status: statusOf(call, event, member),
      position_name: positionOf(call, event, member),
      can_respond_in: !againstIn,
      can_respond_out: !againstOut,
      can_not_respond_in_reason: againstIn,
      can_not_respond_out_reason: againstOut,
      invited_users: call.invitedUsers.get(key) ?? [],
    };
  };
}
