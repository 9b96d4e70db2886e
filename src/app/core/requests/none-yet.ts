import { Observable, of, throwError } from 'rxjs';
import { Failure } from '../failures/failure';
import { Empty } from './reply';

/** The refusals that don't tell whether there is such a record. */
const UNANSWERED = [401, 403, 408, 429];

/** Whether there is no such record. The service doesn't always answer 404 then, so nearly every refusal counts. */
export const isMissing = ({ kind, status }: Failure): boolean =>
  status === 404 || (kind === 'refused' && !UNANSWERED.includes(status));

/** For `catchError`: if the service says that there is no such record yet, this gives an empty one. */
export function noneYet(failure: Failure): Observable<Empty> {
  return isMissing(failure) ? of({}) : throwError(() => failure);
}
