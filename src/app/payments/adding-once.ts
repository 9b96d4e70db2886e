import { inject } from '@angular/core';
import { Observable, catchError, of, switchMap, tap } from 'rxjs';
import { Failure, refusal } from '../core/failures/failure';
import { HttpPendingRequestsService } from '../core/pipeline/pending-requests';
import { LeaveQuestion } from '../core/saving/leave-question';

interface Identified {
  id: number;
}

/** An addition that may have been stored or not, with the list from before it, if that could be read. */
interface Attempt<D, T> {
  entry: unknown;
  sent: D;
  before: readonly T[] | undefined;
}

interface AddedOnce<D, T> {
  read: () => Observable<readonly T[]>;
  isSame: (sent: D, other: D) => boolean;
  /** How the person knows the record, for messages. */
  nameOf: (stored: T) => string;
  /** Shows a record that was stored although the answer got lost. */
  found: (stored: T) => void;
}

/**
 * For records that nobody wants twice, such as a payment. An addition without a clear answer may have been stored, so
 * the list is read before each. If the same `entry` is there already, it is corrected where possible; otherwise the
 * person is told, and their next attempt adds another. `entry` stays the same while a person tries again, such as the
 * form.
 */
export function addingOnce<D, T extends D & Identified>({ read, isSame, nameOf, found }: AddedOnce<D, T>) {
  const question = inject(LeaveQuestion);
  const pending = inject(HttpPendingRequestsService);
  let open: readonly Attempt<D, T>[] = [];

  /** `correct` saves the entry over the stored record. It gives nothing if the person may mean another one. */
  return (
    entry: unknown,
    sent: D,
    addition: Observable<T>,
    correct?: (stored: T) => Observable<T> | undefined,
  ): Observable<T> => {
    const formers = () => open.filter((one) => one.entry === entry || isSame(sent, one.sent));
    const attempt = (request: Observable<T>, before?: readonly T[], former?: Attempt<D, T>) =>
      request.pipe(
        tap({
          next: () => (open = open.filter((one) => one !== former && !isSame(sent, one.sent))),
          error: ({ kind }: Failure) => {
            if (kind === 'unclear') open = [...open, { entry, sent, before }];
          },
        }),
      );
    const steps = question.during(read()).pipe(
      // Without the list, a first attempt goes on but a second one fails. Without a connection, the first fails too.
      catchError((failure: Failure) => {
        if (formers().length > 0 || failure.status === 0) throw failure;
        return of(undefined);
      }),
      switchMap((now) => {
        if (!now) return attempt(addition);
        for (const former of formers()) {
          const isNew = ({ id }: T) => !former.before?.some((one) => one.id === id);
          const late = now
            .filter((one) => isSame(former.sent, one) && isNew(one))
            .sort((one, other) => other.id - one.id)
            .at(0);
          if (!late) continue;
          found(late);
          const correction = former.before && former.entry === entry && correct?.(late);
          if (correction) return attempt(correction, former.before, former);
          open = open.filter((one) => one !== former);
          const fact = former.before ? 'was saved after all' : 'may be this one';
          throw refusal(`${nameOf(late)} ${fact}. Save again only to add one more.`);
        }
        return attempt(addition, now);
      }),
    );
    return pending.countedWrite(steps);
  };
}
