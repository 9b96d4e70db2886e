import { inject } from '@angular/core';
import { Observable, defer, finalize, map, merge, switchMap, take, tap } from 'rxjs';
import { mayBeDone } from '../requests/failure';
import { Edits, changesOf, withChanges } from './edits';
import { LeaveQuestion } from './leave-question';
import { SentChanges } from './sent-changes';
import { SaveQueue } from './save-queue';

/** One stored record whose forms save only what was changed in them. Their saves take turns. */
export class EditedRecord<T extends object> {
  private readonly queue = new SaveQueue();
  private readonly question = inject(LeaveQuestion);
  /** By the form that sent them: one that is opened later begins afresh. */
  private readonly sent = new WeakMap<object, SentChanges<T>>();
  /** What was changed by each save since none was under way. */
  private changes: readonly Partial<T>[] = [];
  private underWay = 0;

  /** Reads the record first, but has no time for that when the page closes. */
  save<R>(edits: Edits<T>, newest: Observable<T | undefined>, send: (record: T) => Observable<R>): Observable<R> {
    return this.queue.run(() => {
      const sent = this.sentFrom(edits.form ?? edits.opened);
      const earlier = sent.values;
      const changes = changesOf(edits, earlier);
      this.changes = [...this.changes, changes];
      this.underWay++;

      const put = (stored: T | undefined) =>
        send(stored ? withChanges(stored, this.withNewer(changes), edits, earlier) : edits.edited);
      const steps = (): Observable<R> => {
        const { changes: known } = this;
        const isNewest = () => this.changes.every((one) => known.includes(one));
        return merge(
          // What was read before a newer save may lack that: this save then follows it, and reads again.
          newest.pipe(map((stored) => () => (isNewest() ? put(stored) : this.queue.run(steps)))),
          this.question.lastMoment.pipe(map(() => () => put(edits.opened))),
        ).pipe(
          take(1),
          switchMap((next) => next()),
        );
      };
      return sent.during(changes, defer(steps)).pipe(
        tap({ error: (failure: unknown) => mayBeDone(failure) || this.forget(changes) }),
        finalize(() => {
          if (--this.underWay === 0) this.changes = [];
        }),
      );
    });
  }

  /** An older save leaves alone what a newer one has changed. */
  private withNewer(changes: Partial<T>): Partial<T> {
    return Object.assign({}, ...this.changes.slice(this.changes.indexOf(changes))) as Partial<T>;
  }

  private forget(refused: Partial<T>): void {
    this.changes = this.changes.filter((changes) => changes !== refused);
  }

  private sentFrom(form: object): SentChanges<T> {
    const sent = this.sent.get(form) ?? new SentChanges<T>();
    this.sent.set(form, sent);
    return sent;
  }
}
