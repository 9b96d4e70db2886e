import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { unixTime } from '../../core/dates/unix-time';
import { Repository } from '../../core/requests/repository';
import { EventLocation, TeamEvent } from './event';
import { injectTellIfGone } from './gone-event';

/** The two lists of a team's events. */
export const EventFilters = { UPCOMING: 'upcoming', PAST: 'past' } as const;

export type EventFilter = (typeof EventFilters)[keyof typeof EventFilters];

/** Sent with an event's save, but not stored. */
export interface SaveOptions {
  notifyTeam: boolean;
  /** Also change the later events of the series. */
  propogateEventRepeatChanges?: true;
}

/** What an import knows of an event. */
export interface ImportedEvent<Time = Date> {
  title: string;
  start_time: Time;
  end_time: Time;
  event_location: EventLocation;
}

/** A team's events. What belongs to one of them (answers, messages, scores) is in `EventService`. */
@Injectable({ providedIn: 'root' })
export class EventRepository extends Repository {
  private readonly tellIfGone = injectTellIfGone();

  get(teamToken: string, id: number): Observable<TeamEvent> {
    return this.server
      .get(this.api`/api/v1/teams/${teamToken}/events/${id}`)
      .record<TeamEvent>()
      .pipe(this.tellIfGone());
  }

  getUpcomingEvents(teamToken: string): Observable<TeamEvent[]> {
    return this.list(teamToken, EventFilters.UPCOMING);
  }

  getPastEvents(teamToken: string): Observable<TeamEvent[]> {
    return this.list(teamToken, EventFilters.PAST);
  }

  getEventsByDateRange(teamToken: string, start: Date, end: Date): Observable<TeamEvent[]> {
    const params = { startDate: unixTime(start), endDate: unixTime(end) };
    return this.server.get(this.api`/api/v1/teams/${teamToken}/eventsByDateRange`, { params }).list();
  }

  /** The team's next event after this one; fails when there is none. */
  getNextEvent(teamToken: string, id: number): Observable<TeamEvent> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${id}/nextEvent`).record();
  }

  getPreviousEvent(teamToken: string, id: number): Observable<TeamEvent> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${id}/previousEvent`).record();
  }

  /** Stores a new event, or the changes of one that has an `id`. */
  save(teamToken: string, event: Partial<TeamEvent>, options: SaveOptions): Observable<TeamEvent> {
    // A stored event may still hold the options of its last save.
    const { date, propogateEventRepeatChanges, ...record } = event as Partial<TeamEvent & SaveOptions>;
    const body = { ...record, ...options };
    const reply =
      event.id === undefined
        ? this.server.post(this.api`/api/v1/teams/${teamToken}/events`, body)
        : this.server.save(this.api`/api/v1/teams/${teamToken}/events/${event.id}`, body);
    return reply.record();
  }

  saveBatch(teamToken: string, events: readonly ImportedEvent<Date | string>[]): Observable<TeamEvent[]> {
    return this.server.post(this.api`/api/v1/teams/${teamToken}/events`, { events }).list();
  }

  delete(teamToken: string, { id }: Pick<TeamEvent, 'id'>): Observable<void> {
    return this.server.delete(this.api`/api/v1/teams/${teamToken}/events/${id}`);
  }

  /** The service also tells the team that the event is off. Fails if someone else has deleted it already. */
  deleteAndNotify(teamToken: string, { id }: Pick<TeamEvent, 'id'>): Observable<void> {
    const params = { notifyTeam: true };
    return this.server.request('DELETE', this.api`/api/v1/teams/${teamToken}/events/${id}`, { params }).done();
  }

  deleteBatchEvents(teamToken: string, ids: number[]): Observable<void> {
    return this.server.post(this.api`/api/v1/teams/${teamToken}/events/deleteBatch`, { event_ids: ids }).done();
  }

  private list(teamToken: string, type: EventFilter): Observable<TeamEvent[]> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events`, { params: { type } }).list();
  }
}
