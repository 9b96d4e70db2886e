/*
 * Asks for confirmation, sends the deletion and passes its request to one shared task, whose
 * `running` the table can show. When a request succeeds, the ids go to the `deleted` callback, so
 * the owner can react to them.
 */
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, finalize, map, tap } from 'rxjs';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { task } from '../../core/tasks/task';
import { TeamEvent } from '../../team/events/event';
import { EventRepository } from '../../team/events/event-repository';
import { TeamStore } from '../../team/team-store';
import { injectAskToDelete } from '../delete-event-modal';

/** One table's deletions, one at a time. After a failure or a deletion of several, the list is read again. */
export class EventDeletions {
  /**
   * These fields call `inject`, so an instance must be made in an injection context, such as a
   * component's field initialiser.
   */
  private readonly token = inject(TeamStore).token;
  private readonly repository = inject(EventRepository);
  private readonly dialogs = inject(ConfirmationModalService);
  private readonly leadOn = injectLeadOn();
  private readonly screen = inject(DestroyRef);
  private readonly askToDelete = injectAskToDelete();

  /**
   * The request answers with nothing, so it is mapped to the ids that were asked for; `done` then
   * knows which events are gone.
   */
  private readonly deleting = task(
    (ids) => (ids.length === 1 ? 'The event' : 'The events'),
    'deleted',
    (ids: number[], request: Observable<void>) => request.pipe(map(() => ids)),
    { done: (ids) => this.deleted(ids) },
  );
  readonly running = this.deleting.running;

  constructor(private readonly deleted: (ids: number[]) => void) {}

  /**
   * `how` is the name of the repository method to call, as the dialog answered. The list is
   * reloaded just on an error, since a success is reported through `deleted`.
   */
  deleteOne(event: TeamEvent): void {
    this.askToDelete().subscribe((how) =>
      this.deleting.run([event.id], this.repository[how](this.token, event).pipe(tap({ error: () => this.reload() }))),
    );
  }

  /**
   * A confirmation that comes after the screen is gone starts nothing. `finalize` reloads after
   * success and failure alike.
   */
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
        this.deleting.run(ids, this.repository.deleteBatchEvents(this.token, ids).pipe(finalize(() => this.reload()))),
      );
  }

  private reload(): void {
    void this.leadOn('.', {}, { reload: true });
  }
}
