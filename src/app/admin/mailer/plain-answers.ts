import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';
import { RawAnswer, UnclearAnswer } from '../../core/requests/failure';
import { isWrite } from '../../core/requests/request-options';

/** The mailer answers with JSON or a line of text. An HTML page, such as the sign-in, counts as a failure. */
export const plainAnswers: HttpInterceptorFn = (request, next) => {
  const NoAnswer = isWrite(request) && navigator.onLine ? UnclearAnswer : RawAnswer;
  const raw = ({ status, statusText, error }: HttpErrorResponse) =>
    new (status === 0 || status >= 500 ? NoAnswer : RawAnswer)(status, statusText, error);

  return next(request.clone({ responseType: 'text' })).pipe(
    map((event) => {
      if (!(event instanceof HttpResponse)) return event;
      const body = parsed(String(event.body ?? ''));
      if (typeof body === 'string' && body.includes('<')) throw new NoAnswer(200, 'A page', body);
      return event.clone({ body });
    }),
    catchError((failure: unknown) => throwError(() => (failure instanceof HttpErrorResponse ? raw(failure) : failure))),
  );
};

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text.trim();
  }
}
