import { Observable, catchError, concatMap, defer, of } from 'rxjs';

interface Answered<T> {
  place: number;
  save: Observable<T>;
  answer: T;
}

/** For saves of one record: where an older save is answered after a newer one, its caller gets the newer answer. */
export class NewestAnswer<T> {
  protected sent = 0;
  private newest: Answered<T> | undefined;

  of(save: Observable<T>): Observable<T> {
    return defer(() => {
      const place = ++this.sent;
      return save.pipe(
        concatMap((answer) => {
          if (this.newest && this.newest.place > place) return this.inPlaceOfOlder(this.newest);
          this.newest = { place, save, answer };
          return of(answer);
        }),
      );
    });
  }

  protected inPlaceOfOlder({ answer }: Answered<T>): Observable<T> {
    return of(answer);
  }
}

/** For saves that may go twice: if an older one is answered last, it may be stored last, so the newer goes again. */
export class NewestSave<T> extends NewestAnswer<T> {
  protected override inPlaceOfOlder({ place, save, answer }: Answered<T>): Observable<T> {
    return place === this.sent ? this.of(save).pipe(catchError(() => of(answer))) : of(answer);
  }
}

/** The changes that are newer than the answered one. Older ones stay only if they are of another kind. */
export function stillOpen<C>(changes: readonly C[], answered: C, isOfItsKind: (other: C) => boolean = () => true): C[] {
  const place = changes.indexOf(answered);
  return changes.filter((other, at) => at > place || !isOfItsKind(other));
}
