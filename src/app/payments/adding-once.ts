import { inject } from '@angular/core';
import { Observable, defer, switchMap, tap } from 'rxjs';
import { isRefusal } from '../core/requests/failure';
import { HttpPendingRequestsService } from '../core/requests/pipeline/pending-requests';
import { LeaveQuestion } from '../core/saving/leave-question';

interface Identified {
  id: number;
}

interface Additions<D, T> {
  /** What the screen holds of the list. */
  held: () => readonly T[];
  read: () => Observable<readonly T[]>;
  isSame: (added: D, stored: T) => boolean;
  /** What the person knows the record by. */
  nameOf: (stored: T) => string;
  /** Shows a record that was stored although the answer got lost. */
  found: (stored: T) => void;
}

/**
 * For records that nobody wants twice. What was added without a clear answer may be stored only after the list was last
 * read. So the next addition reads it again first, and fails if such a record has come; the one after that adds another.
 */
export function addingOnce<D, T extends Identified>({ held, read, isSame, nameOf, found }: Additions<D, T>) {
  const question = inject(LeaveQuestion);
  const pending = inject(HttpPendingRequestsService);
  /** The list from before the addition whose outcome is open. */
  let before: readonly T[] | undefined;

  return (added: D, addition: Observable<T>): Observable<T> =>
    defer(() => {
      const known = before ?? held();
      const adding = addition.pipe(
        tap({
          next: () => (before = undefined),
          error: (failure: unknown) => (before = isRefusal(failure) ? before : known),
        }),
      );
      if (!before) return adding;
      const steps = question.during(read()).pipe(
        switchMap((now) => {
          const late = now.find((one) => isSame(added, one) && !known.some(({ id }) => id === one.id));
          if (!late) return adding;
          before = undefined;
          found(late);
          throw { saved: `${nameOf(late)} was saved after all. Save again only to add one more.` };
        }),
      );
      return pending.silencedWrite(steps);
    });
}
