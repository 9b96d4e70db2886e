import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { filled } from '../../core/fields/filled';
import { TeamEvent } from '../../team/events/event';

export type EventFields = ReturnType<typeof eventFields>;

/** The fields that a person fills in directly, named as in the event's record. */
export function eventFields(event: Partial<TeamEvent>) {
  const field = <K extends keyof TeamEvent>(name: K, ...rules: ValidatorFn[]) =>
    new FormControl<TeamEvent[K] | null>(event[name] ?? null, rules);
  const limit = Validators.min(0);
  const interval = [Validators.required, Validators.min(1)];
  return new FormGroup({
    title: field('title', ...filled),
    description: field('description'),
    min_players: field('min_players', limit),
    max_players: field('max_players', limit),
    spare_enabled: field('spare_enabled'),
    position_count_enabled: field('position_count_enabled'),
    is_open_event: field('is_open_event'),
    notification_interval: field('notification_interval', ...interval),
    notification_unit: field('notification_unit'),
    spare_rsvp_interval: field('spare_rsvp_interval', ...interval),
    spare_rsvp_unit: field('spare_rsvp_unit'),
    reminder_interval: field('reminder_interval', ...interval),
    reminder_units: field('reminder_units'),
    manager_report_interval: field('manager_report_interval', ...interval),
    manager_report_unit: field('manager_report_unit'),
    are_attendance_change_notifications_enabled: field('are_attendance_change_notifications_enabled'),
    repeat: field('repeat'),
    repeat_every: field('repeat_every', Validators.min(1)),
    repeat_unit: field('repeat_unit'),
  });
}

/** What the fields hold, without those that were and are empty. A hidden field that is wrong doesn't count. */
export function filledIn(fields: EventFields, event: Partial<TeamEvent>): Partial<TeamEvent> {
  const held = fields.getRawValue();
  if (held.repeat !== 'custom' && fields.controls.repeat_every.invalid) held.repeat_every = event.repeat_every ?? null;
  const values = Object.entries(held);
  return Object.fromEntries(
    values.filter(([name, value]) => value !== null || event[name as keyof TeamEvent] !== undefined),
  );
}
