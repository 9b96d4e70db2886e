import { computed, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { formTask } from '../../core/tasks/task';
import { TeamStat } from '../team-stat-repository';
import { StatKind } from './stat-kind';

/** The edit of one statistic. It is kept while its row isn't drawn, such as on another page of the table. */
export class RowEdit<T extends TeamStat> {
  /** What has been entered; undefined while the row isn't edited. */
  readonly changes = signal<Partial<T> | undefined>(undefined);
  /** After a refused save the row stays in edit mode, so that it doesn't look stored. */
  readonly request = formTask('The statistic', 'changed', (send: () => Observable<unknown>) => send(), {
    done: () => this.changes.set(undefined),
  });
  readonly isEditing = computed(() => this.changes() !== undefined);

  constructor(private readonly kind: StatKind<T>) {}

  enter(change: Partial<T> = {}): void {
    this.changes.update((changes) => ({ ...changes, ...change }));
  }

  save(stat: T): void {
    const edited = this.asShown({ ...stat, ...this.changes() });
    const value = typeof edited.value === 'string' ? edited.value.trim() || this.kind.noValue : edited.value;
    this.request.run(() => this.kind.stats.save(stat, { ...edited, value }, this.kind.stats.get(stat)));
  }

  cancel(stat: T): void {
    this.changes.set(undefined);
    this.request.run(() => this.kind.stats.reread(stat));
  }

  remove(stat: T): void {
    this.request.run(() => this.kind.stats.remove(stat));
  }

  /** A select without a prompt shows its first entry if none is chosen, so that entry is saved. */
  private asShown(edited: T): T {
    return this.kind.columns.reduce((stat, { prompt, choices }) => {
      const all = choices(stat);
      return prompt || all.some(({ isChosen }) => isChosen) ? stat : { ...stat, ...all[0].change };
    }, edited);
  }
}
