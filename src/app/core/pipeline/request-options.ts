import { HttpContext, HttpContextToken, HttpRequest } from '@angular/common/http';

/** For requests to another host: they carry neither the service's version nor the person's token. */
export const OUTSIDE = new HttpContextToken<boolean>(() => false);

export const outside = (): HttpContext => new HttpContext().set(OUTSIDE, true);

/** For requests whose caller gets the answer also after a sign-out. No page and no sign-out waits for them. */
export const FOR_ANYONE = new HttpContextToken<boolean>(() => false);

export const forAnyone = (): HttpContext => new HttpContext().set(FOR_ANYONE, true);

/** For a write that does no harm if it is done twice, such as a sign-in. Without an answer it counts as not done. */
export const HARMLESS = new HttpContextToken<boolean>(() => false);

export const harmless = (): HttpContext => forAnyone().set(HARMLESS, true);

/** For a save that nobody asked for, such as one that remembers what the person looked at last. */
export const UNASKED = new HttpContextToken<boolean>(() => false);

export const unasked = (): HttpContext => new HttpContext().set(UNASKED, true);

/** For a GET that changes something. */
export const WRITE = new HttpContextToken<boolean>(() => false);

export const isWrite = ({ method, context }: Pick<HttpRequest<unknown>, 'method' | 'context'>): boolean =>
  context.get(WRITE) || !['GET', 'QUERY'].includes(method);
