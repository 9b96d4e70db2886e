/*
 * Formats the start and end of an event as one line, in the zone that `eventZone` finds from the
 * event and, where given, its team.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { formatInZone } from '../core/dates/dates';
import { TeamEvent } from './event';
import { eventZone, isSameDay } from './event-dates';

/** When an event takes place: "Saturday, January 2, 2027 7:30 PM to 9:00 PM EST". */
@Component({ selector: 'qz-event-span', changeDetection: ChangeDetectionStrategy.OnPush, template: `{{ text() }}` })
export class EventSpan {
  readonly event = input.required<TeamEvent>();
  readonly team = input<{ time_zone: string }>();

  protected readonly text = computed(() => {
    const { start_time, end_time } = this.event();
    const zone = eventZone(this.event(), this.team());
    // The day is compared in `zone`. From 11 PM to 1 AM, the end gets its own date.
    const end = isSameDay(start_time, end_time, zone) ? 'h:mm a z' : 'EEEE, MMMM d, yyyy h:mm a z';
    return `${formatInZone(start_time, zone, 'EEEE, MMMM d, yyyy h:mm a')} to ${formatInZone(end_time, zone, end)}`;
  });
}
