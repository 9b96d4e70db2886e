/*
 * Asks for each answer as text, parses it, and turns errors into a Failure whose kind tells
 * whether the request may have taken effect. A write that ends with 504 is "unclear", with 413
 * "refused".
 */
import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { isWrite } from '../../core/pipeline/request-options';

/** The mailer answers with JSON or a line of text. An HTML page, such as the sign-in, counts as a failure. */
export const plainAnswers: HttpInterceptorFn = (request, next) => {
  // A read changes nothing, and offline a write can't have arrived, so both count as "unsent".
  const unanswered = isWrite(request) && navigator.onLine ? 'unclear' : 'unsent';
  const failureFrom = ({ status }: HttpErrorResponse) =>
    new Failure(status === 0 || status >= 500 ? unanswered : 'refused', status);

  return next(request.clone({ responseType: 'text' })).pipe(
    map((event) => {
      if (!(event instanceof HttpResponse)) return event;
      const body = parsed(String(event.body ?? ''));
      // Only unparsed text is checked, so JSON may contain "<" in a subject.
      if (typeof body === 'string' && body.includes('<')) throw new Failure(unanswered);
      return event.clone({ body });
    }),
    catchError((thrown: unknown) =>
      throwError(() => (thrown instanceof HttpErrorResponse ? failureFrom(thrown) : thrown)),
    ),
  );
};

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text.trim();
  }
}
