/*
 * Builds the requests for what belongs to one event, and turns each reply into the shape that
 * callers need. The methods keep no state and don't call each other; they share only the `server`
 * and the `api` address builder of `Repository`. The last call of each chain states what reply is
 * expected: nothing, one record, a list, or possibly none. Summary and score are read as empty
 * while they don't exist, so a screen can show an event that has neither.
 */
import { Injectable } from '@angular/core';
import { Observable, catchError } from 'rxjs';
import { noneYet } from '../../core/requests/none-yet';
import { RecordList } from '../../core/requests/record-list';
import { Repository } from '../../core/requests/repository';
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

/** The last part of a message's address. */
export type Recipients = 'messageAllAttendees' | 'messageFullTimeAttendees' | 'messageSpareAttendees';

/** What surrounds a team's event: answers, invitations, messages, scores. The events are in `EventRepository`. */
@Injectable({ providedIn: 'root' })
export class EventService extends Repository {
  /** Opens or closes the event for answers. */
  setOpen(team_token: string, event_id: number, open: boolean): Observable<void> {
    // The flag travels as the text 'true' or 'false', not as a boolean.
    return this.server
      .post(this.api`/api/v1/teams/${team_token}/events/${event_id}/rsvp`, { open: String(open) })
      .done();
  }

  /** Invites everyone now, or reminds them. */
  sendEventInvites(team_token: string, event_id: number): Observable<void> {
    return this.server
      .post(this.api`/api/v1/teams/${team_token}/events/${event_id}/invitations/force`, { event_id })
      .done();
  }

  /** Invites or reminds one member. */
  nudge(eventId: number, membershipId: number): Observable<void> {
    // The address names no team: the event and the membership are enough.
    return this.server.trigger(this.api`/api/v1/events/${eventId}/membership/${membershipId}/nudge`).done();
  }

  getComments(teamToken: string, eventId: number): Observable<EventComment[]> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/comments`).list();
  }

  getChangelogs(teamToken: string, eventId: number): Observable<EventActivity[]> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/changelogs`).list();
  }

  /**
   * An entry is either a plain text or a title with a description, so callers must tell the two
   * apart before they show it.
   */
  getNotifications(teamToken: string, eventId: number): Observable<EventNotification[]> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/notifications`).list();
  }

  /**
   * Unlike the change log, which has entries of the same type, this is read with `listOrEmpty`, so
   * a reply without a list is accepted too.
   */
  getEventActivityLog(teamToken: string, eventId: number): Observable<EventActivity[]> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/activityLog`).listOrEmpty();
  }

  getAvailablePositions(teamToken: string, eventId: number): Observable<AvailablePositions> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/availablePositions`).record();
  }

  /** A refusal also comes as a successful answer, with `hasError` and its text. */
  registerForOpenEvent(
    teamToken: string,
    eventId: number,
    registration: OpenEventRegistration,
  ): Observable<{ hasError?: boolean; error?: string }> {
    // Because a refusal can arrive as a success, an error handler alone would miss it: callers
    // must look at `hasError` in the result before they tell the person that the registration
    // worked. The result may also hold neither field.
    return this.server
      .post(this.api`/api/v1/teams/${teamToken}/events/${eventId}/register`, registration)
      .recordIfAny();
  }

  /** Writes to the players of one kind, or to all. */
  message(teamToken: string, eventId: number, to: Recipients, subject: string, message: string): Observable<void> {
    // `to` becomes the last part of the path as it is, so the values of `Recipients` must stay
    // equal to the service's own names. For instance, 'messageSpareAttendees' gives
    // `.../events/12/messageSpareAttendees`.
    const address = this.api`/api/v1/teams/${teamToken}/events/${eventId}/${to}`;
    return this.server.post(address, { subject, message }).done();
  }

  /** Empty while there is none. */
  getSummary(teamToken: string, eventId: number): Observable<Partial<EventSummary>> {
    // `recordOrEmpty` deals with a successful reply that has no record, and `noneYet` with a
    // request that fails; neither replaces the other. The result is partial, so callers can't
    // count on `summary` being there.
    return this.server
      .get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/summary`)
      .recordOrEmpty<EventSummary>()
      .pipe(catchError(noneYet));
  }

  saveSummary(teamToken: string, eventId: number, summary: EventSummary): Observable<EventSummary> {
    return this.server.save(this.api`/api/v1/teams/${teamToken}/events/${eventId}/summary`, summary).record();
  }

  /** Empty while there is none. */
  getScore(teamToken: string, eventId: number): Observable<Partial<EventScore>> {
    // Read in the same two steps as the summary. Before a score is saved, `outcome` may be missing
    // as well, though `EventScore` requires it.
    return this.server
      .get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/score`)
      .recordOrEmpty<EventScore>()
      .pipe(catchError(noneYet));
  }

  saveScore(teamToken: string, eventId: number, score: EventScore): Observable<EventScore> {
    // `saving` is part of the request only, not of `EventScore`. It comes after the spread, so
    // nothing in the score can replace it.
    return this.server
      .save(this.api`/api/v1/teams/${teamToken}/events/${eventId}/score`, { ...score, saving: true })
      .record();
  }

  /**
   * Returns a `RecordList` for the address at once, not an Observable as the other methods do.
   * Each call makes a new one.
   */
  stars(teamToken: string, eventId: number): RecordList<EventStar> {
    return new RecordList(this.server, this.api`/api/v1/teams/${teamToken}/events/${eventId}/stars`);
  }

  sendPostEventReport(teamToken: string, eventId: number): Observable<void> {
    // The address says all that is needed, so the body is an empty object.
    return this.server.post(this.api`/api/v1/teams/${teamToken}/events/${eventId}/posteventsummary`, {}).done();
  }

  getEventAttendanceSummary(teamToken: string, eventId: number): Observable<EventAttendanceSummary> {
    return this.server.get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/attendanceSummary`).record();
  }

  getDutySummary(teamToken: string, eventId: number): Observable<DutySummary[]> {
    return this.server
      .get(this.api`/api/v1/teams/${teamToken}/events/${eventId}/refreshments_and_gear_assignments/summary`)
      .list();
  }
}
