import type { Attendance } from '../../src/app/attendance/attendance';
import type { Membership } from '../../src/app/roster/membership';
import type { TeamEvent } from '../../src/app/schedule/event';
import { isPast } from '../../src/app/schedule/event-dates';
import type { TeamFile } from '../club';

/** What a member answered for an event. Past ones have examples for all: the same whenever they are asked for. */
export function statusOf({ answers }: TeamFile, { id, end_time }: TeamEvent, member: Membership): Attendance['status'] {
  const given = answers.get(`${id} ${member.id}`);
  if (given) return given.status;
  if (!isPast(end_time)) return 'no response';
  return (id * 7 + member.id * 3) % 5 > 0 ? 'in' : 'out';
}
