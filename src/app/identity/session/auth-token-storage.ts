import { Injectable, inject } from '@angular/core';
import { injectSettings } from '../../core/settings/settings';
import { PersistentStorage, SessionStorage } from '../../core/storage/key-value-cache';
import { StorageService } from '../../core/storage/storage-service';
import { AuthToken, ServerToken } from './auth-token';

const KEY = 'oAuthToken';
/** Whose the remembered token is, once that is known. */
const OWNER = 'oAuthTokenOwner';
const none = new AuthToken();
/** Somebody is signing in: until that has ended, what other tabs share means nothing here. */
const awaited = new AuthToken();

/** Keeps the one token of the signed-in person. Tabs share the one that is remembered; any other is its tab's own. */
@Injectable({ providedIn: 'root' })
export class AuthTokenStorage {
  private readonly storage = inject(StorageService);
  private readonly shared = inject(PersistentStorage);
  private readonly own = inject(SessionStorage);
  private readonly isMobile = injectSettings().isMobile;
  private held = none;

  /** What is in memory; an empty token when there is none. */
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

  /** The held token, unless another tab has put one in its place or has signed out. */
  async stored(): Promise<AuthToken> {
    if (this.held === awaited || (this.isMobile && this.held.isValid())) return this.held;
    const stored = await this.storage.get<AuthToken>(KEY).catch(() => this.held);
    if (stored?.obtainedAt === this.held.obtainedAt) return this.held;
    if (!stored) return none;
    return new AuthToken(stored.serverToken, stored.obtainedAt, stored.isPersistent, stored.signedInAt);
  }

  /** Goes on with another token, without storing it. */
  use(token: AuthToken): void {
    this.held = token;
  }

  async storeAuthToken(serverToken: ServerToken, rememberMe = false): Promise<AuthToken> {
    const token = (this.held = new AuthToken(serverToken, Date.now(), rememberMe || this.isMobile));
    if (token.isPersistent) this.shared.remove(OWNER);
    await this.store(token);
    return token;
  }

  /** Stores what a token was renewed to. Nothing comes of it when the old one has gone from its place meanwhile. */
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

  /** Makes room for a sign-in on this tab. The others go on. */
  async expectAnother(): Promise<void> {
    this.held = awaited;
    if (this.isMobile) await this.storage.remove(KEY).catch(() => undefined);
    else this.own.remove(KEY);
  }

  /** After a refused sign-in, the tab is like any that is opened now. */
  expectNobody(): void {
    if (this.held === awaited) this.held = none;
  }

  /** Says whose the held token is. Nobody else stays remembered beside them, which also ends their other tabs. */
  belongsTo(person: number | undefined): void {
    const owner = this.shared.get(OWNER);
    if (this.held.isPersistent) this.shared.put(OWNER, person);
    else if (owner && owner !== person) this.shared.remove(KEY);
  }

  /** Forgets a token that is of no use any more. */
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
