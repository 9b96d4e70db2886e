import { Observable, catchError, concatMap, defer, of } from 'rxjs';

interface Answered<T> {
  place: number;
  save: Observable<T>;
  answer: T;
}

/** Of several saves of one record, the one sent last counts, in whatever order their answers come. */
export class NewestAnswer<T> {
  private sent = 0;
  private newest: Answered<T> | undefined;

  of(save: Observable<T>): Observable<T> {
    return defer(() => {
      const place = ++this.sent;
      return save.pipe(
        concatMap((answer) => {
          if (this.newest && this.newest.place > place) return this.again(this.newest);
          this.newest = { place, save, answer };
          return of(answer);
        }),
      );
    });
  }

  /** An older save that is answered only now may have been stored over it. */
  private again({ place, save, answer }: Answered<T>): Observable<T> {
    return place === this.sent ? this.of(save).pipe(catchError(() => of(answer))) : of(answer);
  }
}

/** The changes without the answered one and the older ones. `isOfItsKind` keeps older changes of other kinds. */
export function stillOpen<C>(changes: readonly C[], answered: C, isOfItsKind: (other: C) => boolean = () => true): C[] {
  const place = changes.indexOf(answered);
  return changes.filter((other, at) => at > place || !isOfItsKind(other));
}
