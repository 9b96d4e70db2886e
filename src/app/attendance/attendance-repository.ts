/*
 * Builds the requests that read, refresh and save answers. Readings of a whole event go through
 * `list` and changes through `post`; both, like `refresh`, pass each record through `completed`
 * before the caller gets it. Whether a record has an `id` decides the address, as an answer that
 * isn't stored yet can't be named by one.
 */
import { Injectable } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Repository } from '../core/requests/repository';
import { injectTellIfGone } from '../team/events/gone-event';
import { Attendance } from './attendance';

/** The requests about answers. Screens get the answers themselves from `AttendanceStore`. */
@Injectable({ providedIn: 'root' })
export class AttendanceRepository extends Repository {
  private readonly tellIfGone = injectTellIfGone();

  /** All answers for an event, perhaps without those of the signed-in person. */
  ofEvent(teamToken: string, eventId: number): Observable<Attendance[]> {
    return this.list(eventId, this.api`/api/v3/teams/${teamToken}/events/${eventId}/attendances`);
  }

  /** The signed-in person's own answers, one for each of their places on the team. */
  own(teamToken: string, eventId: number): Observable<Attendance[]> {
    return this.list(eventId, this.api`/api/v3/teams/${teamToken}/events/${eventId}/attendances/self`);
  }

  /**
   * Without an id the member stands in the path instead of the query: member 5 at event 12 is read
   * from `events/12/attendances/membership/5`.
   */
  refresh(teamToken: string, { id, event_id, member_id }: Attendance): Observable<Attendance> {
    const reply = id
      ? this.server.get(this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/${id}`, ofMember(member_id))
      : this.server.get(this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/membership/${member_id}`);
    return reply.record<Attendance>().pipe(
      this.tellIfGone(),
      map((answer) => completed(answer, event_id, member_id)),
    );
  }

  /**
   * This is a POST with or without an id. The whole record is the body, so the caller must have
   * set the new status on it.
   */
  save(teamToken: string, attendance: Attendance): Observable<Attendance> {
    const { id, event_id } = attendance;
    const address = id
      ? this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/${id}`
      : this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances`;
    return this.post(address, attendance);
  }

  /**
   * Sends the whole record, as `save` does, but to an address of its own, which is under v1 and
   * not v3.
   */
  updatePosition(teamToken: string, attendance: Attendance): Observable<Attendance> {
    const { id, event_id } = attendance;
    const address = id
      ? this.api`/api/v1/teams/${teamToken}/events/${event_id}/attendances/${id}/position`
      : this.api`/api/v1/teams/${teamToken}/events/${event_id}/attendances/position`;
    return this.post(address, attendance);
  }

  /**
   * The event is the same for the whole list, so its id can be filled in. The members differ, so
   * none is passed to `completed`, and a record that came without a member id stays without one.
   */
  private list(event_id: number, address: string): Observable<Attendance[]> {
    const answers = this.server.get(address).list<Attendance>();
    return answers.pipe(map((all) => all.map((answer) => completed(answer, event_id))));
  }

  private post(address: string, attendance: Attendance): Observable<Attendance> {
    const { event_id, member_id } = attendance;
    // The member is named in the query as well as in the body, for example `?member_id=5`.
    const reply = this.server.post(address, attendance, ofMember(member_id));
    return reply.record<Attendance>().pipe(map((answer) => completed(answer, event_id, member_id)));
  }
}

/**
 * Only an undefined id leaves the query out. The test isn't for truthiness, so an id of 0 would
 * still be sent.
 */
const ofMember = (member_id: number | undefined) => ({ params: member_id === undefined ? undefined : { member_id } });

/** The service may leave these ids out of its answer, but the next request needs them. */
const completed = (answer: Attendance, event_id: number, member_id = answer.member_id): Attendance => ({
  ...answer,
  event_id: answer.event_id ?? event_id,
  member_id: answer.member_id ?? member_id,
});
