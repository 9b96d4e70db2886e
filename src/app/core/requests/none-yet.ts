import { Observable, of, throwError } from 'rxjs';
import { failureStatus, isRefusal } from './failure';
import { Empty } from './reply';

/** The refusals that don't tell whether there is such a record. */
const UNANSWERED = [401, 403, 408, 429];

/** Whether there is no such record. The service doesn't always answer 404 then, so nearly every refusal counts. */
export const isMissing = (failure: unknown): boolean =>
  isRefusal(failure) && !UNANSWERED.includes(failureStatus(failure) ?? 0);

/** For `catchError`: if the service says that there is no such record yet, this gives an empty one. */
export function noneYet(failure: unknown): Observable<Empty> {
  return isMissing(failure) ? of({}) : throwError(() => failure);
}
