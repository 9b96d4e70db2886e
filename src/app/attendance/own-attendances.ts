/*
 * Lists the signed-in person's answers for one event, and first stores an answer that came with
 * the address. The load reads the records and then looks at the route's parameters. Without an
 * answer there, the records are shown as read; otherwise the matching record is saved and its
 * stored version takes the old one's place in the list.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { StateService, UIRouterGlobals } from '@uirouter/angular';
import { Observable, catchError, map, of, switchMap } from 'rxjs';
import { LoadFailed } from '../core/loading/load-failed';
import { TeamStore } from '../team/team-store';
import { Attendance } from './attendance';
import { AttendanceRepository } from './attendance-repository';
import { EmailResponse, emailResponse } from './email-response';

const texts = { in: 'In', out: 'Out', 'no response': 'No answer yet' };

/** What the signed-in person has answered for an event. A link in an e-mail brings an answer along. */
@Component({
  selector: 'qz-own-attendances',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed],
  template: `
    @if (attendances.error()) {
      <qz-load-failed what="Your answer" (again)="attendances.reload()" />
    } @else {
      @for (attendance of attendances.value(); track attendance.member_id) {
        <div>
          {{ attendance.member_name }}: <strong>{{ texts[attendance.status] }}</strong>
        </div>
      }
    }
  `,
})
export class OwnAttendances {
  readonly eventId = input.required<number>();

  private readonly repository = inject(AttendanceRepository);
  private readonly states = inject(StateService);
  private readonly globals = inject(UIRouterGlobals);
  private readonly teamToken = inject(TeamStore).token;
  protected readonly texts = texts;

  protected readonly attendances = rxResource({
    params: () => this.eventId(),
    stream: ({ params: eventId }) =>
      this.repository.own(this.teamToken, eventId).pipe(
        switchMap((attendances) => {
          // The parameters are looked at on each load, once the records are there, because the
          // answer can only be applied to a record that was read.
          const response = emailResponse(this.globals.params);
          return response ? this.answered(attendances, response) : of(attendances);
        }),
      ),
  });

  /** The answer is taken once: it leaves the address, so that neither a reload nor going back gives it again. */
  private answered(attendances: Attendance[], { member_id, status }: EmailResponse): Observable<Attendance[]> {
    // Null clears the three parameters, and `replace` overwrites the history entry. This comes
    // before the search, so the answer also leaves the address when no record matches its member.
    void this.states.go('.', { m: null, u: null, resp: null }, { location: 'replace' });
    const own = attendances.find((attendance) => attendance.member_id === member_id);
    if (!own) return of(attendances);
    // If saving fails, the records are read again to show what the service really holds. Should
    // that fail too, the error reaches the resource and the template offers another try.
    return this.repository.save(this.teamToken, { ...own, status }).pipe(
      map((stored) => attendances.map((attendance) => (attendance === own ? stored : attendance))),
      catchError(() => this.repository.own(this.teamToken, own.event_id)),
    );
  }
}
