import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, of, switchMap, throwError } from 'rxjs';
import { ConfirmationModalService } from '../core/dialogs/confirmation-modal-service';
import { injectApi } from '../core/requests/api';
import { failureLines } from '../core/requests/failure';
import { Server } from '../core/requests/server';
import { Answer, Attendance } from './attendance';

@Injectable({ providedIn: 'root' })
export class AttendanceRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly dialogs = inject(ConfirmationModalService);

  /** The signed-in person's own answers, one for each of their places on the team. */
  own(teamToken: string, eventId: number): Observable<Attendance[]> {
    return this.server.get(this.api`/api/v3/teams/${teamToken}/events/${eventId}/attendances/self`).list();
  }

  /** Gives what the service stored. Whatever keeps the member from answering so is told in a dialog. */
  respond(teamToken: string, attendance: Attendance, status: Answer): Observable<Attendance> {
    if (attendance.status === status) return of(attendance);
    return this.thatTakes(status, teamToken, attendance).pipe(
      switchMap((current) => this.save(teamToken, { ...current, status })),
      catchError((failure: unknown) => {
        const message = failureLines(failure).join(' ');
        this.dialogs.openConfirmation("You can't check-in for this event", message, 'Close').subscribe();
        return throwError(() => failure);
      }),
    );
  }

  /** A record that doesn't allow the answer may be outdated: the service's own decides. */
  private thatTakes(status: Answer, teamToken: string, attendance: Attendance): Observable<Attendance> {
    if (attendance[`can_respond_${status}`]) return of(attendance);
    return this.get(teamToken, attendance).pipe(
      map((current) => {
        if (current[`can_respond_${status}`]) return current;
        throw { error: current[`can_not_respond_${status}_reason`] };
      }),
    );
  }

  private get(teamToken: string, { id, event_id, member_id }: Attendance): Observable<Attendance> {
    return id
      ? this.server
          .get(this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/${id}`, {
            params: { member_id },
          })
          .record()
      : this.server
          .get(this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/membership/${member_id}`)
          .record();
  }

  private save(teamToken: string, attendance: Attendance): Observable<Attendance> {
    const { id, event_id, member_id } = attendance;
    const address = id
      ? this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances/${id}`
      : this.api`/api/v3/teams/${teamToken}/events/${event_id}/attendances`;
    return this.server.post(address, attendance, { params: { member_id } }).record();
  }
}
