/*
 * Builds the starting values of an event from its team's settings, some of which have another name
 * there: `reserve_release_enabled` becomes `spare_enabled`, and `reminder_unit` becomes
 * `reminder_units`.
 */
import { TeamEvent } from '../team/events/event';
import { Team } from '../team/team';

/** An event that isn't stored yet, with what the team has set for its events. */
export function newEvent(team: Team): Partial<TeamEvent> {
  // Title and times are left out, hence the `Partial`. Each call makes its own `event_location`,
  // so two new events don't share one.
  return {
    min_players: team.min_players,
    max_players: team.max_players,
    spare_enabled: team.reserve_release_enabled,
    position_count_enabled: team.position_count_enabled,
    is_open_event: team.events_are_open,
    manager_report_interval: team.manager_report_interval,
    manager_report_unit: team.manager_report_unit,
    notification_interval: team.notification_interval,
    notification_unit: team.notification_unit,
    reminder_interval: team.reminder_interval,
    reminder_units: team.reminder_unit,
    spare_rsvp_interval: team.spare_rsvp_interval,
    spare_rsvp_unit: team.spare_rsvp_unit,
    are_attendance_change_notifications_enabled: team.are_attendance_change_notifications_enabled,
    event_location: {},
    repeat: 'none',
  };
}
