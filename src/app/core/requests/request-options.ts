import { HttpContext, HttpContextToken, HttpRequest } from '@angular/common/http';

/** Requests to anywhere but the service itself carry neither its version nor the person's credentials. */
export const OUTSIDE = new HttpContextToken<boolean>(() => false);

export const outside = (): HttpContext => new HttpContext().set(OUTSIDE, true);

/** For what still has to be answered, or to fail, when the session has ended. */
export const FOR_ANYONE = new HttpContextToken<boolean>(() => false);

export const forAnyone = (): HttpContext => new HttpContext().set(FOR_ANYONE, true);

/** For what can be asked for again without a thought, such as a sign-in: without an answer, it counts as not done. */
export const HARMLESS = new HttpContextToken<boolean>(() => false);

export const harmless = (): HttpContext => forAnyone().set(HARMLESS, true);

/** For a save that nobody asked for, such as that of what someone looked at last. */
export const UNASKED = new HttpContextToken<boolean>(() => false);

export const unasked = (): HttpContext => new HttpContext().set(UNASKED, true);

export const WRITE = new HttpContextToken<boolean>(() => false);

export const isWrite = ({ method, context }: Pick<HttpRequest<unknown>, 'method' | 'context'>): boolean =>
  context.get(WRITE) || !['GET', 'QUERY'].includes(method);
