import { Observable, catchError, concatMap, defer, of } from 'rxjs';

interface Answered<T> {
  place: number;
  save: Observable<T>;
  answer: T;
}

/** For saves of one record: if the older of two saves is answered last, its caller gets the newer answer, too. */
export class NewestAnswer<T> {
  protected sent = 0;
  private newest: Answered<T> | undefined;

  of(save: Observable<T>): Observable<T> {
    return defer(() => {
      const place = ++this.sent;
      return save.pipe(
        concatMap((answer) => {
          if (this.newest && this.newest.place > place) return this.answerForOlder(this.newest);
          this.newest = { place, save, answer };
          return of(answer);
        }),
      );
    });
  }

  protected answerForOlder({ answer }: Answered<T>): Observable<T> {
    return of(answer);
  }
}

/** The same for saves that may be sent twice. The older one may have been stored last, so the newest is sent again. */
export class NewestSave<T> extends NewestAnswer<T> {
  protected override answerForOlder({ place, save, answer }: Answered<T>): Observable<T> {
    return place === this.sent ? this.of(save).pipe(catchError(() => of(answer))) : of(answer);
  }
}

/** The changes without the answered one and all older ones of its kind: the answer settles those too. */
export function stillOpen<C>(changes: readonly C[], answered: C, isOfItsKind: (other: C) => boolean = () => true): C[] {
  const place = changes.indexOf(answered);
  return changes.filter((other, at) => at > place || !isOfItsKind(other));
}
