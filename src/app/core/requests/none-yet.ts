import { Observable, of, throwError } from 'rxjs';
import { failureStatus } from './failure';
import { Empty } from './reply';

/** These say that the question wasn't taken, and nothing about what is stored. */
const UNANSWERED = [401, 403, 408, 429];

/** For `catchError`, where the service refuses to give a record that nobody has stored yet. */
export function noneYet(failure: unknown): Observable<Empty> {
  const status = failureStatus(failure) ?? 0;
  const isMissing = status >= 400 && status < 500 && !UNANSWERED.includes(status);
  return isMissing ? of({}) : throwError(() => failure);
}
