import { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { DOCUMENT, inject } from '@angular/core';
import { catchError, from, switchMap, tap, throwError } from 'rxjs';
import { Failure, failureOf } from '../../core/failures/failure';
import { OUTSIDE } from '../../core/pipeline/request-options';
import { isMissing } from '../../core/requests/none-yet';
import { injectSettings } from '../../core/settings/settings';
import { AuthRequests } from './auth-requests';
import { AuthToken } from './auth-token';
import { AuthTokenStorage } from './auth-token-storage';

/**
 * Adds the person's token to requests to the service. If the token is refused, the request waits for a new one and is
 * sent again. If the person lacks a right, the session ends.
 */
export const authTokenInterceptor: HttpInterceptorFn = (request, next) => {
  if (!isForService(request)) return next(request);
  const tokens = inject(AuthTokenStorage);
  const requests = inject(AuthRequests);
  const token = tokens.current;
  const isVisitors = !token.isValid() && isForVisitors(request);
  if (isVisitors || request.headers.has('Authorization')) return next(signed(request, token));

  const send = (bearer: AuthToken) =>
    next(signed(request, bearer)).pipe(
      tap({ error: ({ status }: Failure) => status === 403 && requests.forbid(token) }),
    );
  const sendAgain = (refusal: Failure) =>
    from(requests.replacementFor(token)).pipe(
      // If there is still a token, the connection has failed, and that is the failure to show. But not a proxy's "not
      // found", which would mean that nothing is stored.
      catchError((thrown: unknown) => {
        const failure = failureOf(thrown);
        return throwError(() => (tokens.current.isValid() && !isMissing(failure) ? failure : refusal));
      }),
      switchMap(send),
    );

  return send(token).pipe(
    catchError((failure: Failure) => (failure.status === 401 ? sendAgain(failure) : throwError(() => failure))),
  );
};

function signed(request: HttpRequest<unknown>, token: AuthToken): HttpRequest<unknown> {
  if (!token.isValid()) return request;
  const bearer = !request.headers.has('Authorization') && token.bearer();
  return request.clone({ withCredentials: true, setHeaders: bearer ? { Authorization: bearer } : {} });
}

/** Requests that anyone may send, such as for a new password. If a visitor's is refused, no session ends. */
const isForVisitors = ({ url }: HttpRequest<unknown>) => url.includes('/identity/insecure/');

/** Whether the request goes to our service. Only the service may see the token, and end the session by a refusal. */
function isForService(request: HttpRequest<unknown>): boolean {
  const page = inject(DOCUMENT).baseURI;
  const service = new URL(injectSettings().baseURL, page);
  return !request.context.get(OUTSIDE) && new URL(request.url, page).origin === service.origin;
}
