/*
 * Translates event defaults into the field names of a team's record, and saves changed ones in
 * both places, and in coming events if asked.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import type { EventDefaults, Team } from '../../src/app/team/team';
import { TeamFile } from '../club';

/** The names that a team's own record has for its event defaults. */
export const asTeamFields = (defaults: EventDefaults): Partial<Team> => ({
  notification_interval: defaults.invite_interval,
  notification_unit: defaults.invite_unit,
  spare_rsvp_interval: defaults.spare_interval,
  spare_rsvp_unit: defaults.spare_unit,
  reminder_interval: defaults.reminder_interval,
  reminder_unit: defaults.reminder_unit,
  manager_report_interval: defaults.manager_interval,
  manager_report_unit: defaults.manager_unit,
  min_players: defaults.min_players,
  max_players: defaults.max_players,
});

export function saveEventDefaults({ team, eventDefaults, events }: TeamFile, sent: EventDefaults): EventDefaults {
  // The propagate flag is an instruction for this save, so it is kept out of the stored defaults.
  const { propagate, ...defaults } = sent;
  Object.assign(eventDefaults, defaults);
  // Uses the merged defaults, so fields that were not sent keep their earlier values.
  Object.assign(team, asTeamFields(eventDefaults));
  if (propagate) {
    // Events call this field reminder_units, unlike the team.
    const { reminder_unit, ...fields } = asTeamFields(eventDefaults);
    const changes = { ...fields, reminder_units: reminder_unit } as Partial<TeamEvent>;
    // Events that have started keep their settings.
    for (const event of events.filter(({ start_time }) => +new Date(start_time) > Date.now())) {
      Object.assign(event, changes);
    }
  }
  return eventDefaults;
}
