import { Observable, catchError, map, of, throwError } from 'rxjs';
import { Failure } from '../failures/failure';
import { isRecord } from '../pipeline/result-format';

export type Empty = Record<string, never>;

/** The answer to a request. Its caller says what it must contain. An answer with anything else counts as a failure. */
export class Reply {
  constructor(
    private readonly payload: Observable<unknown>,
    /** What an answer means that isn't the right one. */
    private readonly kind: Failure['kind'] = 'unsent',
  ) {}

  record<T extends object>(): Observable<T> {
    return this.due((payload) => isRecord(payload) && !isEmpty(payload));
  }

  list<T>(): Observable<T[]> {
    return this.due(Array.isArray);
  }

  text(): Observable<string> {
    return this.due((payload) => typeof payload === 'string' && payload !== '');
  }

  /** Where an empty answer is right too: it means that nothing is stored yet. */
  recordOrEmpty<T extends object>(): Observable<T | Empty> {
    return this.whenEmpty(() => ({})).due(isRecord);
  }

  /** Where every answer is a success, and some contain a record. */
  recordIfAny<T extends object>(): Observable<T | Empty> {
    return this.payload.pipe(map((payload) => (isRecord(payload) ? (payload as T) : {})));
  }

  /** Where the service sends nothing in place of an empty list. */
  listOrEmpty<T>(): Observable<T[]> {
    return this.whenEmpty(() => []).list();
  }

  /** Where the content isn't read, and only a list counts as a failure. */
  anythingButList(): Observable<unknown> {
    return this.due((payload) => !Array.isArray(payload));
  }

  /** Where nobody reads the content. */
  done(): Observable<void> {
    return this.payload.pipe(map(() => undefined));
  }

  /** For a removal. It also succeeds if someone else has removed the record before. */
  gone(): Observable<void> {
    return this.done().pipe(
      catchError((failure: Failure) => (failure.status === 404 ? of(undefined) : throwError(() => failure))),
    );
  }

  private whenEmpty(standIn: () => object): Reply {
    return new Reply(this.payload.pipe(map((payload) => (isEmpty(payload) ? standIn() : payload))), this.kind);
  }

  private due<T>(isDue: (payload: unknown) => boolean): Observable<T> {
    return this.payload.pipe(
      map((payload) => {
        if (!isDue(payload)) throw new Failure(this.kind, 200);
        return payload as T;
      }),
    );
  }
}

const isEmpty = (payload: unknown) => !payload || (typeof payload === 'object' && Object.keys(payload).length === 0);
