import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { Attendance } from './attendance';

/** The requests about answers. Screens get the answers themselves from `AttendanceStore`. */
@Injectable({ providedIn: 'root' })
export class AttendanceRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  /** The signed-in person's own may be missing. */
  ofEvent(teamToken: string, eventId: number): Observable<Attendance[]> {
    return this.server.get(this.api`/api/v3/teams/${teamToken}/events/${eventId}/attendances`).list();
  }

  /** The signed-in person's own answers, one for each of their places on the team. */
  own(teamToken: string, eventId: number): Observable<Attendance[]> {
    return this.server.get(this.api`/api/v3/teams/${teamToken}/events/${eventId}/attendances/self`).list();
  }

  refresh(teamToken: string, { id, event_id, member_id }: Attendance): Observable<Attendance> {
    const reply = id
      ? this.server.get(this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/${id}`, {
          params: { member_id },
        })
      : this.server.get(this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/membership/${member_id}`);
    return reply.record();
  }

  save(teamToken: string, attendance: Attendance): Observable<Attendance> {
    const { id, event_id, member_id } = attendance;
    const address = id
      ? this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/${id}`
      : this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances`;
    return this.server.post(address, attendance, { params: { member_id } }).record();
  }

  updatePosition(teamToken: string, attendance: Attendance): Observable<Attendance> {
    const { id, event_id, member_id } = attendance;
    const address = id
      ? this.api`/api/v1/teams/${teamToken}/events/${event_id}/attendances/${id}/position`
      : this.api`/api/v1/teams/${teamToken}/events/${event_id}/attendances/position`;
    return this.server.post(address, attendance, { params: { member_id } }).record();
  }
}
