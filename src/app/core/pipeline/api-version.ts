/*
 * Adds the `API-Version` header from the settings to requests, while those marked `OUTSIDE` pass
 * unchanged.
 */
import { HttpInterceptorFn } from '@angular/common/http';
import { injectSettings } from '../settings/settings';
import { OUTSIDE } from './request-options';

export const apiVersion: HttpInterceptorFn = (request, next) =>
  next(
    request.context.get(OUTSIDE)
      ? request
      : request.clone({ setHeaders: { 'API-Version': injectSettings().api_version } }),
  );
