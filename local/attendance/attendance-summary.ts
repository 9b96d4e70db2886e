import type { TeamEvent } from '../../src/app/schedule/event';
import type { EventAttendanceSummary } from '../../src/app/schedule/event-details';
import type { TeamFile } from '../club';
import { playersOf } from '../roster/member-history';
import { positionOf, statusOf } from './answers';

/** How many come to an event, by kind of member and by position. */
export function attendanceSummary(file: TeamFile, event: TeamEvent): EventAttendanceSummary {
  const players = playersOf(file);
  const coming = players.filter((member) => statusOf(file, event, member) === 'in');
  const ofClass = (members: typeof players, wanted: number) => members.filter(({ status }) => status === wanted).length;
  return {
    total_in_count: coming.length,
    total_out_count: players.filter((member) => statusOf(file, event, member) === 'out').length,
    fulltime_members_in_count: ofClass(coming, 1),
    total_fulltime_members: ofClass(players, 1),
    spare_members_in_count: ofClass(coming, 2),
    total_spare_members: ofClass(players, 2),
    position_counts: file.positions.map(({ name, max_players }) => ({
      name,
      in_count: coming.filter((member) => positionOf(file, event, member) === name).length,
      max: max_players,
    })),
  };
}
