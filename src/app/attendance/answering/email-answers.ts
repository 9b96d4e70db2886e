import { Injectable, inject } from '@angular/core';
import { Observable, shareReplay } from 'rxjs';
import { Analytics, Properties } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Failure } from '../../core/failures/failure';
import { MailErrand } from '../../core/navigation/mail-errand';
import { ToastService } from '../../core/toasts/toast-service';
import { Answer } from '../attendance';
import { HeldAttendance } from '../held-attendance';
import { Answers } from './answers';
import { emailResponse } from './email-response';

const outcomes = {
  in: AnalyticsEvents.userCheckedInFromInviteEmail,
  out: AnalyticsEvents.userCheckedOutFromInviteEmail,
  failed: AnalyticsEvents.userFailedToRespondToEventInviteEmail,
};

/** Gives the answer that an invitation's link has brought along. */
@Injectable({ providedIn: 'root' })
export class EmailAnswers {
  private readonly errand = inject(MailErrand);
  private readonly answers = inject(Answers);
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);

  /**
   * Gives the answer as soon as the person's own ones are read, also if they have left the page by then. If they can't be
   * read, the next reading gives it. `about` tells analytics of the event.
   */
  giveAfter(reading: Observable<HeldAttendance[]>, about: () => Promise<Properties>): Observable<HeldAttendance[]> {
    const response = emailResponse(this.errand.pending?.params ?? {});
    if (!response) return reading;
    const shared = reading.pipe(shareReplay(1));
    shared.subscribe({
      next: (own) => {
        this.errand.forget();
        const attendance = own.find(({ memberId }) => memberId === response.member_id);
        if (attendance) this.give(attendance, response.status, about());
      },
      error: (failure: Failure) => this.toasts.failure('Your answer', 'saved', failure),
    });
    return shared;
  }

  private give(attendance: HeldAttendance, status: Answer, about: Promise<Properties>): void {
    const record = (name: string, more?: Properties) =>
      void about.then((properties) => this.analytics.record(name, { ...properties, ...more }));
    this.answers.give(attendance, status, {
      saved: (stored) => record(stored.status === 'in' ? outcomes.in : outcomes.out),
      refused: (reason) => record(outcomes.failed, { reason }),
    });
  }
}
