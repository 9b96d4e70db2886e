import { Injectable, inject } from '@angular/core';
import { ApplicationEvents } from '../../core/events/application-events';
import { AuthRequests } from './auth-requests';
import { AuthToken } from './auth-token';
import { AuthTokenStorage } from './auth-token-storage';

/** How often the token is checked, in seconds. */
const PERIOD = 200;
const SHORTEST_PERIOD = 10;

/** Renews the token before it runs out. */
@Injectable({ providedIn: 'root' })
export class TokenWatch {
  private readonly tokens = inject(AuthTokenStorage);
  private readonly requests = inject(AuthRequests);
  private readonly events = inject(ApplicationEvents);
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** Resolves when the token of an earlier visit is known. */
  async start(): Promise<void> {
    this.events.on('qz.auth.authenticated', () => this.look(this.tokens.current));
    this.look(await this.tokens.getAuthToken());
  }

  private look(token: AuthToken): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(async () => this.look(await this.tokens.getAuthToken()), pause(token) * 1000);
    // If the token is refused, the session ends. Without an answer, the next check tries again.
    if (token.isValid() && token.expiresSoon()) this.requests.refreshToken().catch(() => undefined);
  }
}

/** A token with a short life is checked after half of it, but never without a pause. */
function pause({ serverToken }: AuthToken): number {
  return Math.max(SHORTEST_PERIOD, Math.min(PERIOD, (serverToken?.expires_in ?? Infinity) / 2 + 1));
}
