import { Observable, of, throwError } from 'rxjs';
import { failureStatus, isRefusal } from './failure';
import { Empty } from './reply';

/** These say that the question wasn't taken, and nothing about what is stored. */
const UNANSWERED = [401, 403, 408, 429];

/** Whether the service says that there is no such thing, rather than nothing or something that can't be understood. */
export const isMissing = (failure: unknown): boolean =>
  isRefusal(failure) && !UNANSWERED.some((status) => status === failureStatus(failure));

/** For `catchError`, where the service refuses to give a record that nobody has stored yet. */
export function noneYet(failure: unknown): Observable<Empty> {
  return isMissing(failure) ? of({}) : throwError(() => failure);
}
