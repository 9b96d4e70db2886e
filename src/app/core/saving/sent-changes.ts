import { Observable, defer, finalize, tap } from 'rxjs';
import { mayBeDone } from '../requests/failure';
import { stillOpen } from './newest-answer';

/**
 * What was sent of a record and may be stored, though no clear answer has come. These fields count as changed, whatever
 * they hold now: otherwise the old value couldn't be set back.
 */
export class SentChanges<T extends object> {
  private open: readonly Partial<T>[] = [];
  private readonly underWay = new Set<Partial<T>>();

  /** Each of these fields with what was last sent of it. */
  get values(): Partial<T> {
    return Object.assign({}, ...this.open) as Partial<T>;
  }

  /** Runs a save of these changes. It has to carry the earlier ones too, so its success settles them all. */
  during<R>(changes: Partial<T>, save: Observable<R>): Observable<R> {
    return defer(() => {
      this.open = [...this.open, changes];
      this.underWay.add(changes);
      return save.pipe(
        tap({
          next: () => (this.open = stillOpen(this.open, changes)),
          error: (failure: unknown) => {
            if (!mayBeDone(failure)) this.open = this.open.filter((other) => other !== changes);
          },
        }),
        finalize(() => this.underWay.delete(changes)),
      );
    });
  }

  /** For a record that was read since: only what is still on its way may change it. */
  settleEnded(): void {
    this.open = this.open.filter((changes) => this.underWay.has(changes));
  }
}
