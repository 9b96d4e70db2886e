import { inject } from '@angular/core';
import { Observable, defer, switchMap, tap } from 'rxjs';
import { mayBeDone } from '../core/requests/failure';
import { HttpPendingRequestsService } from '../core/requests/pipeline/pending-requests';
import { LeaveQuestion } from '../core/saving/leave-question';

interface Identified {
  id: number;
}

interface Additions<D, T> {
  /** What the screen holds of the list. */
  held: () => readonly T[];
  read: () => Observable<readonly T[]>;
  isSame: (added: D, other: D) => boolean;
  /** What the person knows the record by. */
  nameOf: (stored: T) => string;
  /** Shows a record that was stored although the answer got lost. */
  found: (stored: T) => void;
}

/**
 * For records that nobody wants twice. What was added without a clear answer may be stored only after the list was last
 * read. So before the same is added again, the list is read, and that fails if such a record has come; the next time
 * adds another.
 */
export function addingOnce<D, T extends D & Identified>({ held, read, isSame, nameOf, found }: Additions<D, T>) {
  const question = inject(LeaveQuestion);
  const pending = inject(HttpPendingRequestsService);
  /** Additions whose outcome is open, each with the list from before it. */
  let open: readonly { added: D; before: readonly T[] }[] = [];

  return (added: D, addition: Observable<T>): Observable<T> =>
    defer(() => {
      const earlier = open.find((one) => isSame(added, one.added));
      const before = earlier?.before ?? held();
      const settle = () => (open = open.filter((one) => one !== earlier));
      const adding = addition.pipe(
        tap({
          next: settle,
          error: (failure: unknown) => {
            if (!earlier && mayBeDone(failure)) open = [...open, { added, before }];
          },
        }),
      );
      if (!earlier) return adding;
      const steps = question.during(read()).pipe(
        switchMap((now) => {
          const late = now.find((one) => isSame(added, one) && !before.some(({ id }) => id === one.id));
          if (!late) return adding;
          settle();
          found(late);
          throw { saved: `${nameOf(late)} was saved after all. Save again only to add one more.` };
        }),
      );
      return pending.silencedWrite(steps);
    });
}
