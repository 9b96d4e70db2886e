/*
 * Sends an event's invitations, to the whole team at once or to one member at a time, and keeps
 * the progress in signals that the roster's components read. Both ways go through the event
 * service and, once it succeeds, announce an application event and record an analytics event. A
 * single member goes from no mark to 'sending' and on to 'sent', or back to no mark when the
 * request fails.
 */
import { Injectable, inject, signal } from '@angular/core';
import { tap } from 'rxjs';
import { HeldAttendance } from '../../../attendance/held-attendance';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../../core/events/application-events';
import { Failure } from '../../../core/failures/failure';
import { formTask } from '../../../core/tasks/task';
import { ToastService } from '../../../core/toasts/toast-service';
import { EventService } from '../../../team/events/event-service';
import { EventStore } from '../event-store';

type Progress = 'sending' | 'sent' | undefined;

/** The invitations that a manager sends from an event's roster. Their progress is kept here, as rows come and go. */
@Injectable()
export class Invitations {
  private readonly store = inject(EventStore);
  private readonly service = inject(EventService);
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);
  private readonly nudges = signal<Record<number, Progress>>({});

  /**
   * Nothing here sets this back to false, so it tells of a send made through this instance,
   * whereas `is_attendance_sent` belongs to the event itself.
   */
  readonly areSent = signal(false);

  /** The service decides whom it invites or reminds. */
  readonly toAll = formTask('The invites', 'sent', () =>
    this.service.sendEventInvites(this.store.teamToken, this.store.id).pipe(
      tap({
        next: () => {
          this.areSent.set(true);
          this.store.amend({ is_attendance_sent: true });
          this.events.announce('qz.event.invitesSent');
          this.store.record(AnalyticsEvents.sendInvites);
        },
        // The page then reads again who was invited, so the manager can see whether they were sent.
        error: ({ kind }: Failure) => kind === 'unclear' && this.events.announce('qz.event.invitesSent'),
      }),
    ),
  );

  nudgeOf(memberId: number): Progress {
    return this.nudges()[memberId];
  }

  nudge(attendance: HeldAttendance): void {
    const { memberId } = attendance;
    // Both 'sending' and 'sent' stop a second request for the same member. A failure clears the
    // mark, which lets the manager try again.
    if (this.nudgeOf(memberId)) return;
    const mark = (progress: Progress) => this.nudges.update((nudges) => ({ ...nudges, [memberId]: progress }));
    mark('sending');
    this.service.nudge(this.store.id, memberId).subscribe({
      next: () => {
        // The mark waits for the refresh to end, but becomes 'sent' even if that fails, because
        // the invite itself has gone out by then.
        attendance.refresh().subscribe({ next: () => mark('sent'), error: () => mark('sent') });
        this.events.announce('qz.attendance.inviteSent');
        this.store.record(AnalyticsEvents.forceInvite);
      },
      error: (failure: Failure) => {
        mark(undefined);
        this.toasts.failure(`The invite to ${attendance.record().member_name || 'this player'}`, 'sent', failure);
      },
    });
  }
}
