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
  const fields = new FormGroup({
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
  const { repeat, repeat_every } = fields.controls;
  const follow = (chosen?: string | null) => (chosen === 'custom' ? repeat_every.enable() : repeat_every.disable());
  follow(repeat.value);
  repeat.valueChanges.subscribe(follow);
  return fields;
}

/** Fields that are one decision: whoever changes one of a line has also decided on the others. */
export const together = [
  ['start_time', 'end_time'],
  ['event_location', 'location', 'address'],
  ['repeat', 'repeat_every', 'repeat_unit', 'repeat_until'],
  ['notification_interval', 'notification_unit'],
  ['spare_rsvp_interval', 'spare_rsvp_unit'],
  ['reminder_interval', 'reminder_units'],
  ['manager_report_interval', 'manager_report_unit'],
] as const;

/** The fields' names in the message "Please check ...". */
const labels: Record<string, string> = {
  title: 'Event Title',
  min_players: 'Min Players',
  max_players: 'Max Players',
  repeat_every: 'Interval',
};

/** The fields that are wrong, each with its label. A hidden one doesn't count. */
export function wrongFields({ controls }: EventFields): Record<string, string> {
  const wrong = Object.entries(controls).filter(([, { invalid }]) => invalid);
  return Object.fromEntries(wrong.map(([name]) => [name, labels[name] ?? name]));
}

/** The fields that say how long before the event something happens. They have a message of their own. */
export const isLeadTime = (name: string): boolean => name.endsWith('_interval');

/** What the fields hold, without those that were and still are empty. `repeat_every` is for custom repeats only. */
export function filledIn(fields: EventFields, event: Partial<TeamEvent>): Partial<TeamEvent> {
  const held = {
    ...fields.getRawValue(),
    ...(fields.controls.repeat_every.disabled && { repeat_every: event.repeat_every }),
  };
  const isGiven = ([name, value]: [string, unknown]) =>
    (value ?? null) !== null || event[name as keyof TeamEvent] !== undefined;
  return Object.fromEntries(Object.entries(held).filter(isGiven));
}
