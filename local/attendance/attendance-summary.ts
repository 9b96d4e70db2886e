/*
 * Counts a team's players for one event, taking each answer and position from the team file at the
 * time of the call. Nothing is stored, so a summary is out of date once an answer changes.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import type { EventAttendanceSummary } from '../../src/app/team/events/event-details';
import type { TeamFile } from '../club';
import { isFullTime, isSpare } from '../roster/classes';
import { playersOf } from '../roster/member-history';
import { positionOf, statusOf } from './answers';

/** How many come to an event, by kind of member and by position. */
export function attendanceSummary(file: TeamFile, event: TeamEvent): EventAttendanceSummary {
  const players = playersOf(file);
  const coming = players.filter((member) => statusOf(file, event, member) === 'in');
  // Players without an answer are in neither total: of 12 players with 7 in and 3 out, 2 are left.
  // Someone whose position isn't among the team's counts as coming, but under no position.
  return {
    total_in_count: coming.length,
    total_out_count: players.filter((member) => statusOf(file, event, member) === 'out').length,
    fulltime_members_in_count: coming.filter(isFullTime).length,
    total_fulltime_members: players.filter(isFullTime).length,
    spare_members_in_count: coming.filter(isSpare).length,
    total_spare_members: players.filter(isSpare).length,
    position_counts: file.positions.map(({ name, max_players }) => ({
      name,
      in_count: coming.filter((member) => positionOf(file, event, member) === name).length,
      max: max_players,
    })),
  };
}
