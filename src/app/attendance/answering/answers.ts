import { Injectable, inject } from '@angular/core';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { ToastService } from '../../core/toasts/toast-service';
import { Answer, Attendance } from '../attendance';
import { HeldAttendance } from '../held-attendance';
import { CanNotRespondModal } from './can-not-respond-modal';

interface Outcomes {
  saved(attendance: Attendance): void;
  refused(reason: string): void;
}

/** Saves an answer of "in" or "out", announces what was stored, and tells in a dialog what went wrong. */
@Injectable({ providedIn: 'root' })
export class Answers {
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly openDialog = injectOpenDialog();

  give(attendance: HeldAttendance, status: Answer, { saved, refused }: Outcomes): void {
    const failed = (failure: Failure) => {
      const data = { message: failure.lines.join(' '), mayBeSaved: failure.kind === 'unclear' };
      // A sign-out would close the dialog at once.
      if (this.unsaved.isSigningOut) this.toasts.failure('An answer', 'saved', failure);
      else this.openDialog(CanNotRespondModal, { data, closedBy: [], size: 'full-screen-when-narrow' });
      refused(data.message);
      // The page then reads again what depends on the answers, such as who brings what.
      if (data.mayBeSaved) this.events.announce('qz.attendance.updated', attendance.record());
    };
    attendance.respond(status, failed).subscribe((stored) => {
      this.events.announce('qz.attendance.updated', stored);
      saved(stored);
    });
  }
}
