/** How a session can end: as the person asked, by a refused token, or by a refused right. */
export type SessionEnd = 'qz.auth.did.logout' | 'qz.auth.unauthorized' | 'qz.auth.forbidden';

/** A sign-out that is about to happen. The token is still held while it waits, which it does for some seconds at most. */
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
