import { Injectable, inject } from '@angular/core';
import { Analytics, Properties } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { failureLines } from '../../core/requests/failure';
import { ToastService } from '../../core/toasts/toast-service';
import { Answer } from '../attendance';
import { AttendanceStore } from '../attendance-store';
import { HeldAttendance } from '../held-attendance';
import { Answers } from './answers';
import { EmailResponse } from './email-response';

const outcomes = {
  in: AnalyticsEvents.userCheckedInFromInviteEmail,
  out: AnalyticsEvents.userCheckedOutFromInviteEmail,
  failed: AnalyticsEvents.userFailedToRespondToEventInviteEmail,
};

/** Carries out the answer that an invitation's link brings along. It needs no page: the person may move on at once. */
@Injectable({ providedIn: 'root' })
export class EmailAnswers {
  private readonly store = inject(AttendanceStore);
  private readonly answers = inject(Answers);
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);

  /** `about` tells analytics of the event, which may still be loading. */
  carryOut(teamToken: string, eventId: number, { member_id, status }: EmailResponse, about: Promise<Properties>): void {
    this.store.own(teamToken, eventId).subscribe({
      next: (own) => {
        const attendance = own.find(({ memberId }) => memberId === member_id);
        if (attendance) this.give(attendance, status, about);
      },
      error: (failure: unknown) =>
        this.toasts.toast(`Your answer could not be saved. ${failureLines(failure).join(' ')}`),
    });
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
