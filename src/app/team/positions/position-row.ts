import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  inject,
  input,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, tap } from 'rxjs';
import { Failed } from '../../core/requests/failure';
import { FailureList } from '../../core/requests/failure-list';
import { RecordSaver, Saving } from '../../core/saving/record-saver';
import { saverOf } from '../../core/saving/saver-of';
import { task } from '../../core/tasks/task';
import { Position } from '../team';
import { PositionCell } from './position-cell';
import { PositionChanges } from './position-changes';

/** A position, and below it why its last change was refused. */
@Component({
  selector: 'tbody[qzPositionRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, MatButton, PositionCell],
  host: { class: 'among-fields' },
  template: `
    <tr [attr.aria-label]="position().name" [class.refused]="failure()">
      @for (cell of cells; track cell.field) {
        <td [attr.data-label]="$first ? null : cell.label">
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
          <button matButton type="button" [disabled]="removal.running()" (click)="removal.run()">Remove</button>
        }
      </td>
    </tr>
    @if (failure()) {
      <tr>
        <td colspan="4"><qz-failure-list [failure]="failure()" withStatus /></td>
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
  private readonly saving: Saving<Position> = {
    save: (position) => this.followed(this.changes.save(position)),
    name: () => this.position().name,
  };

  protected readonly cells = [
    { field: 'name', label: 'Position', placeholder: 'Name' },
    { field: 'min_players', label: 'Min. Players', placeholder: 'No Minimum' },
    { field: 'max_players', label: 'Max. Players', placeholder: 'No Maximum' },
  ] as const;
  protected readonly failure = signal<Failed | null>(null);
  protected readonly saver = saverOf(this.position, (stored) =>
    runInInjectionContext(this.injector, () => new RecordSaver(stored, this.saving)),
  );
  /** Waits for the save of a cell that was left for this very button. */
  protected readonly removal = task(() => this.saver().run(() => this.followed(this.changes.remove(this.position()))), {
    failed: () => undefined,
  });

  private followed<T>(request: Observable<T>): Observable<T> {
    this.failure.set(null);
    return request.pipe(tap({ error: (reason: unknown) => this.failure.set({ reason }) }));
  }
}
