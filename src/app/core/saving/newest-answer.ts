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
