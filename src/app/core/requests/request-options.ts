import { HttpContext, HttpContextToken } from '@angular/common/http';

/** Requests to anywhere but the service itself carry neither its version nor the person's credentials. */
export const OUTSIDE = new HttpContextToken<boolean>(() => false);

export const outside = (): HttpContext => new HttpContext().set(OUTSIDE, true);
