import { computed, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { formTask } from '../../core/tasks/task';
import { toldFailure } from '../../core/telling/told-failure';
import { TeamStat } from '../team-stat-repository';
import { StatKind } from './stat-kind';

/** The edit of one statistic. It is kept while its row isn't drawn, such as on another page of the table. */
export class RowEdit<T extends TeamStat> {
  /** What has been entered; undefined while the row isn't edited. */
  readonly changes = signal<Partial<T> | undefined>(undefined);
  readonly isEditing = computed(() => this.changes() !== undefined);
  /** Why the last request failed, whichever it was. */
  readonly failure = toldFailure();
  private readonly saving = this.request('changed', (stat: T, edited: T) =>
    this.kind.stats.save(stat, edited, this.kind.stats.get(stat)),
  );
  private readonly rereading = this.request('loaded', (stat: T) => this.kind.stats.reread(stat));
  private readonly removal = this.request('deleted', (stat: T) => this.kind.stats.remove(stat));
  readonly isBusy = computed(() => [this.saving, this.rereading, this.removal].some(({ running }) => running()));

  constructor(private readonly kind: StatKind<T>) {}

  enter(change: Partial<T> = {}): void {
    this.changes.update((changes) => ({ ...changes, ...change }));
  }

  save(stat: T): void {
    const edited = this.asShown({ ...stat, ...this.changes() });
    const value = typeof edited.value === 'string' ? edited.value.trim() || this.kind.noValue : edited.value;
    this.saving.run(stat, { ...edited, value });
  }

  cancel(stat: T): void {
    this.changes.set(undefined);
    this.rereading.run(stat);
  }

  remove(stat: T): void {
    this.removal.run(stat);
  }

  /** After a refused save the row stays in edit mode, so that it doesn't look stored. */
  private request<A extends unknown[]>(done: string, work: (...args: A) => Observable<unknown>) {
    return formTask('The statistic', done, work, { done: () => this.changes.set(undefined) }, this.failure);
  }

  /** A select without a prompt shows its first entry if none is chosen, so that entry is saved. */
  private asShown(edited: T): T {
    return this.kind.columns.reduce((stat, { prompt, choices }) => {
      const all = choices(stat);
      return prompt || all.some(({ isChosen }) => isChosen) ? stat : { ...stat, ...all[0].change };
    }, edited);
  }
}
