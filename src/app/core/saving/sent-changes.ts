import { Observable, defer, finalize, tap } from 'rxjs';
import { Failure } from '../failures/failure';
import { stillOpen } from './newest-answer';

/**
 * Remembers which fields of a record were sent and may be stored, because no clear answer has come. The next save sends
 * these fields again, also if they hold the old value now: otherwise nobody could set the old value back.
 */
export class SentChanges<T extends object> {
  private open: readonly Partial<T>[] = [];
  private readonly underWay = new Set<Partial<T>>();

  /** These fields, each with the value that was sent last. */
  get values(): Partial<T> {
    return Object.assign({}, ...this.open) as Partial<T>;
  }

  /** What may be stored in place of this record. */
  possible(record: T): T[] {
    return [record, ...this.open.map((changes) => ({ ...record, ...changes }))];
  }

  /** Runs a save of these changes. They include all fields of `values`, so a success settles those too. */
  during<R>(changes: Partial<T>, save: Observable<R>): Observable<R> {
    return defer(() => {
      this.open = [...this.open, changes];
      this.underWay.add(changes);
      return save.pipe(
        tap({
          next: () => (this.open = stillOpen(this.open, changes)),
          error: ({ kind }: Failure) => {
            if (kind !== 'unclear') this.open = this.open.filter((other) => other !== changes);
          },
        }),
        finalize(() => this.underWay.delete(changes)),
      );
    });
  }

  /** After the record was read again: what was stored shows in it. Only saves without any answer yet stay open. */
  settleEnded(): void {
    this.open = this.open.filter((changes) => this.underWay.has(changes));
  }
}
