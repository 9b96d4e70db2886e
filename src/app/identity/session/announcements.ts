/** How a session can end: the person signs out, the token is refused, or the person lacks a right. */
export type SessionEnd = 'qz.auth.did.logout' | 'qz.auth.unauthorized' | 'qz.auth.forbidden';

/** Announced before a sign-out. For some seconds the sign-out waits for `work`, with a token that is still valid. */
export interface SigningOut {
  waitFor(work: Promise<unknown>): void;
}

declare module '../../core/events/application-events' {
  interface ApplicationEventMap {
    /** A token was obtained: by a sign-in, or by a renewal. */
    'qz.auth.authenticated': void;
    'qz.auth.will.logout': SigningOut;
    'qz.auth.did.logout': void;
    'qz.auth.unauthorized': void;
    'qz.auth.forbidden': void;
  }
}
