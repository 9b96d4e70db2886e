import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { SETTINGS } from '../settings/settings';
import { OUTSIDE } from './request-options';

export const apiVersion: HttpInterceptorFn = (request, next) =>
  next(
    request.context.get(OUTSIDE)
      ? request
      : request.clone({ setHeaders: { 'API-Version': inject(SETTINGS).api_version } }),
  );
