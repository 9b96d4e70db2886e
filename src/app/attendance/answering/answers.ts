import { Injectable, inject } from '@angular/core';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { ApplicationEvents } from '../../core/events/application-events';
import { failureLines } from '../../core/requests/failure';
import { Answer, Attendance } from '../attendance';
import { AnswerRefused, HeldAttendance } from '../held-attendance';
import { CanNotRespondModal } from './can-not-respond-modal';

interface Outcomes {
  saved(attendance: Attendance): void;
  refused(reason: string): void;
}

/** The one way to say "in" or "out": what was stored is announced, and whatever went wrong is told in a dialog. */
@Injectable({ providedIn: 'root' })
export class Answers {
  private readonly events = inject(ApplicationEvents);
  private readonly openDialog = injectOpenDialog();

  give(attendance: HeldAttendance, status: Answer, { saved, refused }: Outcomes): void {
    const failed = (failure: unknown) => {
      const message = failure instanceof AnswerRefused ? failure.error : failureLines(failure).join(' ');
      this.openDialog(CanNotRespondModal, { data: { message }, closedBy: [], size: 'full-screen-when-narrow' });
      refused(message);
    };
    attendance.respond(status, failed).subscribe((stored) => {
      this.events.announce('qz.attendance.updated', stored);
      saved(stored);
    });
  }
}
