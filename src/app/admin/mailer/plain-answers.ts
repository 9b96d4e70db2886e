import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';
import { RawAnswer } from '../../core/requests/failure';

/** The mailer's answers are JSON without an envelope, or a line of text. A page, such as the sign-in's, is neither. */
export const plainAnswers: HttpInterceptorFn = (request, next) =>
  next(request.clone({ responseType: 'text' })).pipe(
    map((event) => (event instanceof HttpResponse ? event.clone({ body: parsed(String(event.body ?? '')) }) : event)),
    catchError((failure: unknown) => throwError(() => (failure instanceof HttpErrorResponse ? raw(failure) : failure))),
  );

const raw = ({ status, statusText, error }: HttpErrorResponse) => new RawAnswer(status, statusText, error);

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    if (text.includes('<')) throw new RawAnswer(200, 'A page', text);
    return text.trim();
  }
}
