import { inject } from '@angular/core';
import { Observable, defer, finalize, map, merge, switchMap, take, tap } from 'rxjs';
import { Failure } from '../failures/failure';
import { Edits, changesOf, withChanges } from './edits';
import { LeaveQuestion } from './leave-question';
import { SaveQueue } from './save-queue';
import { SentChanges } from './sent-changes';

/** Saves what is changed in the forms of one record, one save after another. Others may change the record meanwhile. */
export class EditedRecord<T extends object> {
  private readonly queue = new SaveQueue();
  private readonly question = inject(LeaveQuestion);
  /** For each form, what it has sent. A form that is opened later begins with nothing. */
  private readonly sent = new WeakMap<object, SentChanges<T>>();
  /** The changes of all saves since the queue was last empty, the oldest first. */
  private changes: readonly Partial<T>[] = [];
  private underWay = 0;

  /** Reads the record, then sends it with the changes. If the page closes meanwhile, it sends without reading. */
  save<R>(edits: Edits<T>, newest: Observable<T | undefined>, send: (record: T) => Observable<R>): Observable<R> {
    return this.queue.run(() => {
      const sent = this.sentFrom(edits.form ?? edits.opened);
      const earlier = sent.values;
      const changes = changesOf(edits, earlier);
      this.changes = [...this.changes, changes];
      this.underWay++;

      const put = (stored: T | undefined) =>
        send(withChanges(stored ?? edits.edited, this.withNewer(changes), edits, earlier));
      const steps = (): Observable<R> => {
        const { changes: known } = this;
        const isNewest = () => this.changes.every((one) => known.includes(one));
        return merge(
          // If a newer save has begun during the reading, what was read may be too old: read again after that save.
          newest.pipe(map((stored) => () => (isNewest() ? put(stored) : this.queue.run(steps)))),
          this.question.lastMoment.pipe(map(() => () => put(edits.opened))),
        ).pipe(
          take(1),
          switchMap((next) => next()),
        );
      };
      return sent.during(changes, defer(steps)).pipe(
        tap({ error: ({ kind }: Failure) => kind === 'unclear' || this.forget(changes) }),
        finalize(() => {
          if (--this.underWay === 0) this.changes = [];
        }),
      );
    });
  }

  /** These changes and those of all newer saves. If several have changed a field, the newest value counts. */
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
