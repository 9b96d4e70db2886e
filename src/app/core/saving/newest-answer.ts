import { Observable, defer, map } from 'rxjs';

/** Of several saves of one record, the one sent last counts: an answer that comes after its answer gives that instead. */
export class NewestAnswer<T> {
  private sent = 0;
  private newest: { place: number; answer: T } | undefined;

  of(save: Observable<T>): Observable<T> {
    return defer(() => {
      const place = ++this.sent;
      return save.pipe(
        map((answer) => {
          if (!this.newest || this.newest.place < place) this.newest = { place, answer };
          return this.newest.answer;
        }),
      );
    });
  }
}

/** What still waits for an answer once one was given: that takes the place of everything earlier of its kind, too. */
export function stillOpen<C>(changes: readonly C[], answered: C, isOfItsKind: (other: C) => boolean = () => true): C[] {
  const place = changes.indexOf(answered);
  return changes.filter((other, at) => at > place || !isOfItsKind(other));
}
