import { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { DOCUMENT, inject } from '@angular/core';
import { catchError, from, switchMap, throwError } from 'rxjs';
import { failureStatus } from '../../core/requests/failure';
import { OUTSIDE } from '../../core/requests/request-options';
import { injectSettings } from '../../core/settings/settings';
import { AuthRequests } from './auth-requests';
import { AuthToken } from './auth-token';
import { AuthTokenStorage } from './auth-token-storage';

/**
 * Sends the person's token with the service's own requests. One that is refused for its token waits for a new one and
 * is sent once more; a missing right ends the session.
 */
export const authTokenInterceptor: HttpInterceptorFn = (request, next) => {
  if (!isForService(request) || request.headers.has('Authorization')) return next(request);
  const tokens = inject(AuthTokenStorage);
  const requests = inject(AuthRequests);
  const token = tokens.current;

  const sendAgain = (refusal: unknown) =>
    from(requests.replacementFor(token)).pipe(
      // While a token is still held, what went wrong is the connection: that tells more than the refusal.
      catchError((failure: unknown) => throwError(() => (tokens.current.isValid() ? failure : refusal))),
      switchMap((replacement) => next(signed(request, replacement))),
    );

  return next(signed(request, token)).pipe(
    catchError((failure: unknown) => (failureStatus(failure) === 401 ? sendAgain(failure) : throwError(() => failure))),
    catchError((failure: unknown) => {
      if (failureStatus(failure) === 403) requests.forbid(token);
      return throwError(() => failure);
    }),
  );
};

function signed(request: HttpRequest<unknown>, token: AuthToken): HttpRequest<unknown> {
  if (!token.isValid()) return request;
  const bearer = token.bearer();
  return request.clone({ withCredentials: true, setHeaders: bearer ? { Authorization: bearer } : {} });
}

/** Nobody else may see the token, and nobody else's refusal touches the session. */
function isForService(request: HttpRequest<unknown>): boolean {
  const page = inject(DOCUMENT).baseURI;
  const service = new URL(injectSettings().baseURL, page);
  return !request.context.get(OUTSIDE) && new URL(request.url, page).origin === service.origin;
}
