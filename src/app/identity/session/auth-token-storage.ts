import { Injectable, inject } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';
import { StorageService } from '../../core/storage/storage-service';
import { AuthToken, ServerToken } from './auth-token';

const KEY = 'oAuthToken';
const none = new AuthToken();

/** Keeps the one token of the signed-in person. */
@Injectable({ providedIn: 'root' })
export class AuthTokenStorage {
  private readonly storage = inject(StorageService);
  private readonly isMobile = injectSettings().isMobile;
  private held = none;

  /** What is in memory; an empty token when there is none. */
  get current(): AuthToken {
    return this.held;
  }

  async getAuthToken(): Promise<AuthToken> {
    return this.held.isValid() ? this.held : this.takeOver();
  }

  /** Browser tabs share what is stored: another one may have renewed the token since, or have signed out. */
  async takeOver(): Promise<AuthToken> {
    const stored = await this.storage.get<AuthToken>(KEY).catch(() => this.held);
    if (stored?.obtainedAt !== this.held.obtainedAt) {
      this.held = stored ? new AuthToken(stored.serverToken, stored.obtainedAt, stored.isPersistent) : none;
    }
    return this.held;
  }

  /** Goes on with another token, without storing it. */
  use(token: AuthToken): void {
    this.held = token;
  }

  async storeAuthToken(serverToken: ServerToken, rememberMe = false): Promise<AuthToken> {
    const token = (this.held = new AuthToken(serverToken, Date.now(), rememberMe || this.isMobile));
    await this.storage.store(KEY, token, token.isPersistent).catch(() => undefined);
    return token;
  }

  async deleteAuthToken(): Promise<void> {
    this.held = none;
    await this.storage.remove(KEY).catch(() => undefined);
  }
}
