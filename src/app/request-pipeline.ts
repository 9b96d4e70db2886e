import { HttpInterceptorFn } from '@angular/common/http';
import { apiVersion } from './core/pipeline/api-version';
import { readsEndWritesRun } from './core/pipeline/pending-requests';
import { resultFormat } from './core/pipeline/result-format';
import { keepAlive } from './core/saving/keep-alive';
import { authTokenInterceptor } from './identity/session/auth-token-interceptor';

/** What every request passes, from its caller to the network; its answer comes back the other way. */
export const requestPipeline: HttpInterceptorFn[] = [
  readsEndWritesRun,
  authTokenInterceptor,
  resultFormat,
  apiVersion,
  keepAlive,
];
