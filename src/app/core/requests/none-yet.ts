import { Observable, of, throwError } from 'rxjs';
import { failureStatus, isRefusal } from './failure';
import { Empty } from './reply';

/** With these, the service didn't answer the question. So they don't mean that there is no such record. */
const UNANSWERED = [401, 403, 408, 429];

/** Whether there is no such record. The service doesn't always say so by a 404, so almost every refusal means it. */
export const isMissing = (failure: unknown): boolean =>
  isRefusal(failure) && !UNANSWERED.some((status) => status === failureStatus(failure));

/** For `catchError`: if the service says that there is no such record yet, this gives an empty one. */
export function noneYet(failure: unknown): Observable<Empty> {
  return isMissing(failure) ? of({}) : throwError(() => failure);
}
