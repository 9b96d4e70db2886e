import { HttpInterceptorFn } from '@angular/common/http';
import { apiVersion } from './core/requests/pipeline/api-version';
import { keepAlive } from './core/requests/pipeline/keep-alive';
import { readsEndWritesRun } from './core/requests/pipeline/pending-requests';
import { resultFormat } from './core/requests/pipeline/result-format';
import { authTokenInterceptor } from './identity/session/auth-token-interceptor';

/** What every request passes, from its caller to the network; its answer comes back the other way. */
export const requestPipeline: HttpInterceptorFn[] = [
  readsEndWritesRun,
  authTokenInterceptor,
  resultFormat,
  apiVersion,
  keepAlive,
];
