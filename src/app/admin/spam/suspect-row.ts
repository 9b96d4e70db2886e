/*
 * Renders one suspect as a table row, with a cell for each column and a button for each action. A
 * click passes the action's key to `acting`, which calls the list's `act` with the suspect's id.
 * The row doesn't change its own data: the list replaces the entries.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable } from 'rxjs';
import { Deletes } from '../../core/tasks/deletes';
import { task } from '../../core/tasks/task';
import { Suspect, Suspects } from './suspects';

/**
 * The answer is `unknown` here because the row makes no use of it; the list has already taken the
 * entries from it.
 */
export type Act = (id: Suspect['id'], action: string) => Observable<unknown>;

@Component({
  selector: 'tr[qzSuspect]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, MatButton],
  template: `
    @for (column of columns(); track column[0]) {
      <td class="words" [attr.role]="$first ? 'rowheader' : null" [attr.data-label]="$first ? null : column[1]">
        {{ qzSuspect()[column[0]] }}
      </td>
    }
    <td class="tight">
      @for (action of actions(); track action[0]) {
        <button
          matButton
          disabledInteractive
          [qzDeletes]="name()"
          [disabled]="acting.running()"
          (click)="acting.run(action[0])"
        >
          {{ action[1] }}
        </button>
      }
    </td>
  `,
  styles: `
    .words {
      min-width: 160px;
      overflow-wrap: anywhere;
    }
  `,
})
export class SuspectRow {
  readonly qzSuspect = input.required<Suspect>();
  readonly list = input.required<Suspects>();
  readonly act = input.required<Act>();

  /**
   * Pairs of field name and heading: `{ title: 'Title' }` gives a cell with the suspect's `title`,
   * labelled "Title".
   */
  protected readonly columns = computed(() => Object.entries(this.list().columns));
  /** The text of the first column, which a stranger has written. */
  protected readonly name = computed(() => String(this.qzSuspect()[this.columns()[0]?.[0]] ?? ''));
  protected readonly actions = computed(() => Object.entries(this.list().actions));
  /**
   * The row's buttons share this one task, so all of them are disabled while one action runs. With
   * `{ spam: 'Mark' }`, a click sends "spam" and the task's text is “Mark”.
   */
  protected readonly acting = task(
    (action: string) => `“${this.list().actions[action]}”`,
    'done',
    (action: string) => this.act()(this.qzSuspect().id, action),
  );
}
