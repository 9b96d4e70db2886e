/*
 * Shows a position as a table body of its own, with cells that save themselves and a button that
 * removes it. A cell hands its text to `saver`, which calls `saving.save`; the removal runs
 * through the same saver, so the two don't overtake each other. Both end in `attempt`, which calls
 * `PositionChanges`, and after a failure rereads the position and sets `failure`. The template
 * draws a second row from `failure` and from the cells' own `isRefused`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  computed,
  inject,
  input,
  runInInjectionContext,
  signal,
  viewChildren,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, catchError, finalize, throwError } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { RecordSaver, Saving } from '../../core/saved-fields/record-saver';
import { saverOf } from '../../core/saved-fields/saver-of';
import { Deletes } from '../../core/tasks/deletes';
import { task } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { Position } from '../team';
import { PositionCell } from './position-cell';
import { PositionChanges, Refusal } from './position-changes';

/** A position, and below it why its last change was refused. */
@Component({
  selector: 'tbody[qzPositionRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, FailureList, MatButton, PositionCell],
  host: { class: 'among-fields' },
  template: `
    @let isRefused = failure() || isUnstored();
    <tr [attr.aria-label]="position().name" [class.refused]="isRefused">
      @for (cell of cells; track cell.field) {
        <td [attr.role]="$first ? 'rowheader' : null" [attr.data-label]="$first ? null : cell.label">
          <input
            class="plain-field"
            [attr.aria-label]="cell.label"
            [attr.inputmode]="$first ? null : 'numeric'"
            [placeholder]="cell.placeholder"
            [disabled]="!!position().is_default || removal.running()"
            [qzPositionCell]="saver()"
            [field]="cell.field"
          />
        </td>
      }
      <td class="tight">
        @if (position().is_default) {
          <button matButton type="button" disabled>Default</button>
        } @else {
          <button
            matButton
            type="button"
            [qzDeletes]="position().name"
            [disabled]="removal.running()"
            (click)="removal.run()"
          >
            Remove
          </button>
        }
      </td>
    </tr>
    @if (isRefused) {
      <tr>
        <td colspan="4">
          <div class="row">
            <qz-failure-list [failure]="failure()" withStatus />
            @if (isUnstored()) {
              <button matButton type="button" (click)="retry()">Try again</button>
            }
          </div>
        </td>
      </tr>
    }
  `,
  styles: `
    input {
      width: 100%;
    }

    qz-failure-list {
      font-weight: normal;
    }

    .refused,
    .refused td {
      border-bottom: 0;
    }

    .tight {
      margin-inline-start: auto;
    }
  `,
})
export class PositionRow {
  readonly position = input.required<Position>({ alias: 'qzPositionRow' });

  private readonly changes = inject(PositionChanges);
  private readonly injector = inject(Injector);
  private readonly fields = viewChildren(PositionCell);
  /**
   * `name` is a function because a required input can't be read yet while the fields are being set
   * up.
   */
  private readonly saving: Saving<Position> = {
    save: (position, before) => this.attempt(this.changes.save(position, before), position, 'could not be saved.'),
    name: () => this.position().name,
  };

  /**
   * These three cells and the button's column add up to the `colspan="4"` of the failure row. The
   * first is the row's header and takes text, while the others ask for a numeric keyboard.
   */
  protected readonly cells = [
    { field: 'name', label: 'Position', placeholder: 'Name' },
    { field: 'min_players', label: 'Min. Players', placeholder: 'No Minimum' },
    { field: 'max_players', label: 'Max. Players', placeholder: 'No Maximum' },
  ] as const;
  protected readonly failure = signal<Failure | null>(null);
  /**
   * This differs from `failure`. If a save is refused but the position can be reread, the cell
   * shows what is stored and only the reason appears. If the rereading fails too, the cell keeps
   * its text and "Try again" is offered.
   */
  protected readonly isUnstored = computed(() => this.fields().some(({ isRefused }) => isRefused()));
  /** A copy for this page: what is sent is remembered with it, and the team's store keeps its own for the next one. */
  private readonly opened = computed(() => ({ ...this.position() }));
  /**
   * `runInInjectionContext` lends the row's injector to the new saver, as this callback may run
   * after construction, when `inject` has no context.
   */
  protected readonly saver = saverOf(this.opened, (stored) =>
    runInInjectionContext(this.injector, () => new RecordSaver(stored, this.saving)),
  );
  /** Waits for a cell's save, which begins as the focus moves from there to this button. */
  protected readonly removal = task(
    'The position',
    'removed',
    () => this.saver().run(() => this.remove(this.position())),
    {
      // `reread` has told of a refusal by the time the task ends, and `failure` shows the reason.
      // After a successful rereading the task even sees a normal end, although nothing was
      // removed.
      tells: () => undefined,
    },
  );

  /**
   * `send` returns at once in a cell that is neither refused nor being typed in, so calling it on
   * all of them sends no unchanged text.
   */
  protected retry(): void {
    for (const field of this.fields()) field.send();
  }

  private remove(position: Position): Observable<unknown> {
    return this.attempt(this.changes.remove(position), position, 'could not be removed.');
  }

  /** After a refusal, emits what is stored. Fails only if that can't be read. */
  private attempt<T>(change: Observable<T>, position: Position, refusal: Refusal): Observable<T | Position> {
    // The old reason goes as soon as a new attempt is made, not when its answer comes.
    this.failure.set(null);
    // If the rereading fails as well, the first failure is passed on, since it tells why the
    // change didn't go through. `finalize` sets `failure` in both cases, and only once the
    // rereading is over, so a reason doesn't appear beside values that are still being fetched.
    return change.pipe(
      catchError((failure: Failure) =>
        this.changes.reread(position, refusal).pipe(
          catchError(() => throwError(() => failure)),
          finalize(() => this.failure.set(failure)),
        ),
      ),
    );
  }
}
