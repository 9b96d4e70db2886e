import { Signal, WritableSignal, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { merge } from 'rxjs';
import { wireTime } from '../../core/dates/dates';
import { same } from '../../core/saving/differences';
import { TeamEvent } from '../../team/events/event';
import { eventZone, isPast } from '../../team/events/event-dates';
import { TeamStore } from '../../team/team-store';
import { EventFields, eventFields, filledIn, isLeadTime, wrongFields } from './event-fields';
import { EventPlace } from './place/event-place';
import { EventTimes, endsBeforeStart, timesOf } from './times/event-times';

/** An event while it is edited: `event` itself stays as it was stored. Create it where `inject` works. */
export class EventDraft {
  readonly fields: EventFields;
  readonly isPast: boolean;
  readonly times: WritableSignal<EventTimes>;
  /** The zone in which the times are shown and picked. */
  readonly zone: WritableSignal<string>;
  readonly place: EventPlace;

  /** One of the lead times of the notifications is missing or too short. */
  readonly hasInvalidInterval: Signal<boolean>;
  /** Why the event can't be saved as it is. */
  readonly problems: Signal<string[]>;

  private readonly unedited: Partial<TeamEvent>;

  constructor(public event: Partial<TeamEvent>) {
    this.fields = eventFields(event);
    this.isPast = isPast(event.start_time);
    this.times = signal(timesOf(event));
    this.zone = signal(eventZone(event, inject(TeamStore).team()));
    this.place = new EventPlace(event, this.zone, this.times);

    const changes = toSignal(merge(this.fields.events, this.place.name.events, this.place.address.events));
    this.hasInvalidInterval = computed(() => (changes(), Object.keys(wrongFields(this.fields)).some(isLeadTime)));
    this.problems = computed(() => (changes(), this.findProblems()));
    this.unedited = this.record();
  }

  get isOfSeries(): boolean {
    return Boolean(this.event.parent) || this.event.isSeedEvent === true;
  }

  markAllAsDirty(): void {
    for (const control of [this.fields, this.place.name, this.place.address]) control.markAllAsDirty();
  }

  /** The record to save: the stored one with what was edited laid over it. */
  record(): Partial<TeamEvent> {
    const { start, end, repeatUntil } = this.times();
    return {
      ...this.event,
      ...filledIn(this.fields, this.event),
      ...(this.isPast ? undefined : { start_time: wireTime(start), end_time: wireTime(end) }),
      repeat_until: repeatUntil ? wireTime(repeatUntil) : undefined,
      ...this.place.record(),
    };
  }

  /** The record as it was before anyone edited it, with what a look-up has added to its place. */
  opened(): Partial<TeamEvent> {
    return { ...this.unedited, ...(this.place.isEdited ? undefined : this.place.record()) };
  }

  /** A newly read event in the same form as `opened`, so that a save can tell what others have changed. */
  completed(stored: Partial<TeamEvent>): Partial<TeamEvent> {
    const isMoved = !same(stored.event_location, this.event.event_location);
    const fields = this.isPast ? (['repeat_until'] as const) : (['start_time', 'end_time', 'repeat_until'] as const);
    const times = fields.flatMap((field) => (stored[field] ? [[field, wireTime(new Date(stored[field]))]] : []));
    return { ...stored, ...Object.fromEntries(times), ...(isMoved ? undefined : this.place.record()) };
  }

  private findProblems(): string[] {
    const { title, ...others } = wrongFields(this.fields);
    const names = [
      title,
      !this.place.hasPlace() && !this.place.isKept() && 'Location Address',
      this.place.name.invalid && 'Location Name',
      !this.zone() && 'Start Date',
      ...Object.keys(others).map((name) => !isLeadTime(name) && others[name]),
    ].filter(Boolean);
    return [
      ...(names.length > 0 ? [`Please check ${names.join(', ')}.`] : []),
      ...(!this.isPast && endsBeforeStart(this.times()) ? ['Event start time must be before the end time.'] : []),
    ];
  }
}
