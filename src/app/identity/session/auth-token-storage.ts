import { Injectable, inject } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';
import { PersistentStorage, SessionStorage } from '../../core/storage/key-value-cache';
import { StorageService } from '../../core/storage/storage-service';
import { AuthToken, ServerToken } from './auth-token';

const KEY = 'oAuthToken';
/** The key for the id of the person whose token is remembered. */
const OWNER = 'oAuthTokenOwner';
const none = new AuthToken();
/** Stands for the token during a sign-in. Tokens from other tabs are ignored then. */
const awaited = new AuthToken();

/** Keeps the token of the signed-in person. A remembered token is shared by all tabs; any other belongs to one tab. */
@Injectable({ providedIn: 'root' })
export class AuthTokenStorage {
  private readonly storage = inject(StorageService);
  private readonly shared = inject(PersistentStorage);
  private readonly own = inject(SessionStorage);
  private readonly isMobile = injectSettings().isMobile;
  private held = none;

  /** The token of this page; an empty one if there is none. */
  get current(): AuthToken {
    return this.held;
  }

  async getAuthToken(): Promise<AuthToken> {
    const before = this.held;
    if (before.isValid()) return before;
    const stored = await this.stored();
    if (this.held === before) this.held = stored;
    return this.held;
  }

  /** This page's token, or what another tab has stored in its place. */
  async stored(): Promise<AuthToken> {
    if (this.held === awaited || (this.isMobile && this.held.isValid())) return this.held;
    const stored = await this.storage.get<AuthToken>(KEY).catch(() => this.held);
    if (stored?.obtainedAt === this.held.obtainedAt) return this.held;
    if (!stored) return none;
    return new AuthToken(stored.serverToken, stored.obtainedAt, stored.isPersistent, stored.signedInAt);
  }

  /** Uses another token without storing it. */
  use(token: AuthToken): void {
    this.held = token;
  }

  async storeAuthToken(serverToken: ServerToken, rememberMe = false): Promise<AuthToken> {
    const token = (this.held = new AuthToken(serverToken, Date.now(), rememberMe || this.isMobile));
    if (token.isPersistent) this.shared.remove(OWNER);
    await this.store(token);
    return token;
  }

  /** Stores the renewed token. Gives undefined if the old one is gone, as after a sign-out on another tab. */
  async replace(old: AuthToken, serverToken: ServerToken): Promise<AuthToken | undefined> {
    if (this.isGone(old)) return undefined;
    const token = new AuthToken(serverToken, Date.now(), old.isPersistent, old.signedInAt);
    if (this.held === old) this.held = token;
    await this.store(token);
    return token;
  }

  isGone(token: AuthToken): boolean {
    if (this.isMobile) return this.held !== token;
    const place = token.isPersistent ? this.shared : this.own;
    return place.get<AuthToken>(KEY)?.obtainedAt !== token.obtainedAt;
  }

  /** Prepares this tab for a sign-in. Other tabs keep their token. */
  async expectAnother(): Promise<void> {
    this.held = awaited;
    if (this.isMobile) await this.storage.remove(KEY).catch(() => undefined);
    else this.own.remove(KEY);
  }

  /** Ends `expectAnother` after a refused sign-in. */
  expectNobody(): void {
    if (this.held === awaited) this.held = none;
  }

  /** Notes whose token this is. If another person's is remembered, it is removed: that signs out their other tabs. */
  belongsTo(person: number | undefined): void {
    const owner = this.shared.get(OWNER);
    if (this.held.isPersistent) this.shared.put(OWNER, person);
    else if (owner && owner !== person) this.shared.remove(KEY);
  }

  /** Removes a token that doesn't work any more. */
  async dropAuthToken(): Promise<void> {
    if (this.held.isPersistent) return this.deleteAuthToken();
    this.held = none;
    this.own.remove(KEY);
  }

  /** Signs out the whole browser. */
  async deleteAuthToken(): Promise<void> {
    this.held = none;
    await this.storage.remove(KEY).catch(() => undefined);
  }

  private async store(token: AuthToken): Promise<void> {
    await this.storage.store(KEY, token, token.isPersistent).catch(() => undefined);
  }
}
