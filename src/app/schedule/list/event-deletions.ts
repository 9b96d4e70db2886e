import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, map } from 'rxjs';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { failureLines } from '../../core/requests/failure';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamEvent } from '../../team/events/event';
import { EventRepository } from '../../team/events/event-repository';
import { TeamStore } from '../../team/team-store';
import { injectAskToDelete } from '../delete-event-modal';

/** One table's deletions, one at a time. After a failure or a deletion of several, the list is read again. */
export class EventDeletions {
  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(EventRepository);
  private readonly dialogs = inject(ConfirmationModalService);
  private readonly toasts = inject(ToastService);
  private readonly leadOn = injectLeadOn();
  private readonly screen = inject(DestroyRef);
  private readonly askToDelete = injectAskToDelete();

  private readonly deleting = task(
    (request: Observable<void>, afterwards: () => void) => request.pipe(map(() => afterwards)),
    {
      done: (afterwards) => afterwards(),
      failed: (failure) => {
        this.toasts.toast(['The deletion failed.', ...failureLines(failure)].join(' '));
        this.reload();
      },
    },
  );
  readonly running = this.deleting.running;

  constructor(private readonly deleted: (ids: number[]) => void) {}

  deleteOne(event: TeamEvent): void {
    this.askToDelete().subscribe((how) =>
      this.deleting.run(this.repository[how](this.token, event), () => this.deleted([event.id])),
    );
  }

  deleteMany(ids: number[]): void {
    this.dialogs
      .openConfirmation(
        'Are you sure?',
        'Are you sure you want to permenantly delete this events? This cannot be undone',
        'Delete',
        'Cancel',
      )
      .pipe(takeUntilDestroyed(this.screen))
      .subscribe(() =>
        this.deleting.run(this.repository.deleteBatchEvents(this.token, ids), () => {
          this.deleted(ids);
          this.reload();
        }),
      );
  }

  private reload(): void {
    void this.leadOn('.', {}, { reload: true });
  }
}
