import type { Attendance } from '../../src/app/attendance/attendance';
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import { ANY_POSITION, type Membership } from '../../src/app/team/members/membership';
import type { TeamFile } from '../club';

/** The key of a member's answer for an event. */
export const answerKey = ({ id }: TeamEvent, member: Membership): string => `${id} ${member.id}`;

export const hasExampleAnswers = (file: TeamFile, event: TeamEvent): boolean =>
  file.hasExampleAnswers && isPast(event.end_time);

/** A member's answer for an event. Answers that the example makes up are always the same. */
export function statusOf(file: TeamFile, event: TeamEvent, member: Membership): Attendance['status'] {
  const given = file.answers.get(answerKey(event, member));
  if (given) return given.status;
  if (!hasExampleAnswers(file, event)) return 'no response';
  return (event.id * 7 + member.id * 3) % 5 > 0 ? 'in' : 'out';
}

/** An answer's id. Members who haven't answered have none. */
export function answerId(file: TeamFile, event: TeamEvent, member: Membership): number | undefined {
  return statusOf(file, event, member) === 'no response' ? undefined : event.id * 1_000_000 + member.id;
}

/** A member's position at an event: their usual one, unless a manager has chosen another. */
export function positionOf({ answers }: TeamFile, event: TeamEvent, member: Membership): string {
  return answers.get(answerKey(event, member))?.position_name || member.primary_position || ANY_POSITION;
}
