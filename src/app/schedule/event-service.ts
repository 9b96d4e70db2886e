/*
 * Turns calls about a team's event into HTTP requests, and keeps no answers. The observables are
 * cold: a call without a subscriber sends nothing, and two subscribers send the request twice.
 * Failed requests arrive as errors of the observable, since no method here catches them. `stars`
 * stands apart, as it returns a `RecordList` instead of an observable.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { RecordList, injectRecordLists } from '../core/requests/record-list';
import {
  AvailablePositions,
  DutySummary,
  EventActivity,
  EventAttendanceSummary,
  EventComment,
  EventNotification,
  EventScore,
  EventStar,
  EventSummary,
  OpenEventRegistration,
} from './event-details';

/** What surrounds a team's event: answers, invitations, messages, scores. The events are in `EventRepository`. */
@Injectable({ providedIn: 'root' })
export class EventService {
  private readonly http = inject(HttpClient);
  /**
   * A tag for template literals, which receives the inserted values apart from the fixed text.
   * Write each path as a literal behind the tag, not as a string joined beforehand.
   */
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  /** Opens or closes the event for answers. */
  setOpen(teamToken: string, eventId: number, open: boolean): Observable<unknown> {
    // The flag travels as the text "true" or "false", not as a JSON boolean.
    return this.http.post(this.api`/api/v1/teams/${teamToken}/events/${eventId}/rsvp`, { open: String(open) });
  }

  /** Invites everyone now, or reminds them. */
  sendEventInvites(teamToken: string, eventId: number): Observable<unknown> {
    const address = this.api`/api/v1/teams/${teamToken}/events/${eventId}/invitations/force`;
    return this.http.post(address, { event_id: eventId });
  }

  /** Invites or reminds one member. */
  nudge(eventId: number, membershipId: number): Observable<unknown> {
    // Takes no team token, unlike the other methods here: the event and the membership make up the
    // whole address. Each subscription is one more request, so subscribe once per reminder.
    return this.http.get(this.api`/api/v1/events/${eventId}/membership/${membershipId}/nudge`);
  }

  getComments(teamToken: string, eventId: number): Observable<EventComment[]> {
    // The type argument is a promise to the compiler. `get` doesn't check the answer against it,
    // here or in the methods below.
    return this.http.get<EventComment[]>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/comments`);
  }

  /**
   * Shares its entry type with `getEventActivityLog` but reads another address, so the compiler
   * won't notice if the two are mixed up.
   */
  getChangelogs(teamToken: string, eventId: number): Observable<EventActivity[]> {
    return this.http.get<EventActivity[]>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/changelogs`);
  }

  getNotifications(teamToken: string, eventId: number): Observable<EventNotification[]> {
    return this.http.get<EventNotification[]>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/notifications`);
  }

  /**
   * Asked for as `unknown` because the answer may be something other than a list. It then becomes
   * an empty list, so callers can loop over the result without a check.
   */
  getEventActivityLog(teamToken: string, eventId: number): Observable<EventActivity[]> {
    return this.http
      .get<unknown>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/activityLog`)
      .pipe(map((entries) => (Array.isArray(entries) ? (entries as EventActivity[]) : [])));
  }

  getAvailablePositions(teamToken: string, eventId: number): Observable<AvailablePositions> {
    return this.http.get<AvailablePositions>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/availablePositions`);
  }

  /** A refusal comes as an answer too: `hasError` with its text. */
  registerForOpenEvent(
    teamToken: string,
    eventId: number,
    registration: OpenEventRegistration,
  ): Observable<{ hasError?: boolean; error?: string }> {
    // An emitted value doesn't mean that the registration worked, so callers must look at
    // `hasError` first.
    return this.http.post<{ hasError?: boolean; error?: string }>(
      this.api`/api/v1/teams/${teamToken}/events/${eventId}/register`,
      registration,
    );
  }

  /**
   * The three message methods send the same body, and the address alone decides who gets it.
   * Subject and message are both strings, so the compiler doesn't notice when they are swapped.
   */
  messageAllAttendees(teamToken: string, eventId: number, subject: string, message: string): Observable<unknown> {
    const address = this.api`/api/v1/teams/${teamToken}/events/${eventId}/messageAllAttendees`;
    return this.http.post(address, { subject, message });
  }

  messageFullTimeAttendees(teamToken: string, eventId: number, subject: string, message: string): Observable<unknown> {
    const address = this.api`/api/v1/teams/${teamToken}/events/${eventId}/messageFullTimeAttendees`;
    return this.http.post(address, { subject, message });
  }

  messageSpareAttendees(teamToken: string, eventId: number, subject: string, message: string): Observable<unknown> {
    const address = this.api`/api/v1/teams/${teamToken}/events/${eventId}/messageSpareAttendees`;
    return this.http.post(address, { subject, message });
  }

  getSummary(teamToken: string, eventId: number): Observable<EventSummary> {
    return this.http.get<EventSummary>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/summary`);
  }

  /**
   * Posts the whole summary to the address that `getSummary` reads. It yields the server's answer,
   * not the object passed in.
   */
  saveSummary(teamToken: string, eventId: number, summary: EventSummary): Observable<EventSummary> {
    return this.http.post<EventSummary>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/summary`, summary);
  }

  getScore(teamToken: string, eventId: number): Observable<EventScore> {
    return this.http.get<EventScore>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/score`);
  }

  /**
   * Works as `saveSummary` does, for the score.
   */
  saveScore(teamToken: string, eventId: number, score: EventScore): Observable<EventScore> {
    return this.http.post<EventScore>(this.api`/api/v1/teams/${teamToken}/events/${eventId}/score`, score);
  }

  /**
   * Passes the address to the factory from `injectRecordLists`, and returns its list at once, with
   * nothing to subscribe to here.
   */
  stars(teamToken: string, eventId: number): RecordList<EventStar> {
    return this.lists(this.api`/api/v1/teams/${teamToken}/events/${eventId}/stars`);
  }

  sendPostEventReport(teamToken: string, eventId: number): Observable<unknown> {
    // The address says all there is to say, but `post` requires a body, hence the empty object.
    return this.http.post(this.api`/api/v1/teams/${teamToken}/events/${eventId}/posteventsummary`, {});
  }

  getEventAttendanceSummary(teamToken: string, eventId: number): Observable<EventAttendanceSummary> {
    return this.http.get<EventAttendanceSummary>(
      this.api`/api/v1/teams/${teamToken}/events/${eventId}/attendanceSummary`,
    );
  }

  getDutySummary(teamToken: string, eventId: number): Observable<DutySummary[]> {
    return this.http.get<DutySummary[]>(
      this.api`/api/v1/teams/${teamToken}/events/${eventId}/refreshments_and_gear_assignments/summary`,
    );
  }
}
