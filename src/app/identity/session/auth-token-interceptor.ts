import { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { DOCUMENT, inject } from '@angular/core';
import { catchError, from, switchMap, tap, throwError } from 'rxjs';
import { failureStatus } from '../../core/requests/failure';
import { isMissing } from '../../core/requests/none-yet';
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
  if (!isForService(request)) return next(request);
  const tokens = inject(AuthTokenStorage);
  const requests = inject(AuthRequests);
  const token = tokens.current;
  const isVisitors = !token.isValid() && isForVisitors(request);
  if (isVisitors || request.headers.has('Authorization')) return next(signed(request, token));

  const send = (bearer: AuthToken) =>
    next(signed(request, bearer)).pipe(
      tap({ error: (failure: unknown) => failureStatus(failure) === 403 && requests.forbid(token) }),
    );
  const sendAgain = (refusal: unknown) =>
    from(requests.replacementFor(token)).pipe(
      // While a token is still held, what went wrong is the connection: that tells more than the refusal. But a proxy's
      // "not found" would read as if nothing were stored.
      catchError((failure: unknown) =>
        throwError(() => (tokens.current.isValid() && !isMissing(failure) ? failure : refusal)),
      ),
      switchMap(send),
    );

  return send(token).pipe(
    catchError((failure: unknown) => (failureStatus(failure) === 401 ? sendAgain(failure) : throwError(() => failure))),
  );
};

function signed(request: HttpRequest<unknown>, token: AuthToken): HttpRequest<unknown> {
  if (!token.isValid()) return request;
  const bearer = !request.headers.has('Authorization') && token.bearer();
  return request.clone({ withCredentials: true, setHeaders: bearer ? { Authorization: bearer } : {} });
}

/** Whether the service lets anyone ask for it, as for a new password: a visitor's refusal ends no session. */
const isForVisitors = ({ url }: HttpRequest<unknown>) => url.includes('/identity/insecure/');

/** Nobody else may see the token, and nobody else's refusal touches the session. */
function isForService(request: HttpRequest<unknown>): boolean {
  const page = inject(DOCUMENT).baseURI;
  const service = new URL(injectSettings().baseURL, page);
  return !request.context.get(OUTSIDE) && new URL(request.url, page).origin === service.origin;
}
