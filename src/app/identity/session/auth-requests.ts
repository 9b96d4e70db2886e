import { DOCUMENT, Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure, failureOf } from '../../core/failures/failure';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';
import { harmless } from '../../core/pipeline/request-options';
import { ServerRouter } from '../../core/requests/routes/server-router';
import { Server } from '../../core/requests/server';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../current-user';
import { SessionEnd } from './announcements';
import { AuthToken, ServerToken } from './auth-token';
import { AuthTokenStorage } from './auth-token-storage';
import { ClientCredentials } from './client-credentials';

/** How long a sign-out waits for what still has to be sent, in milliseconds. */
const PATIENCE = 5000;

/** Begins, renews and ends the person's session. */
@Injectable({ providedIn: 'root' })
export class AuthRequests {
  private readonly server = inject(Server);
  private readonly router = inject(ServerRouter);
  private readonly events = inject(ApplicationEvents);
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly toasts = inject(ToastService);
  private readonly tokens = inject(AuthTokenStorage);
  private readonly client = inject(ClientCredentials);
  private readonly user = inject(CurrentUser);
  private readonly page = inject(DOCUMENT);

  private renewal: Promise<AuthToken> | undefined;
  private leaving: Promise<void> | undefined;
  /** When someone last signed in on this page. Older tokens belong to the session before. */
  private signedInAt = 0;
  /** Counts sign-ins and sign-outs. Only the answer to the last one matters. */
  private wishes = 0;

  loginWithUserNameAndPassword(username: string, password: string, rememberMe: boolean): Promise<void> {
    const body = { username, password, grant_type: 'password', scope: 'user' };
    return this.signIn(this.router.generate('AuthTokenRoute'), body, rememberMe);
  }

  /** Both values come from the address of a one-tap link. */
  loginFromVaDeLink(sntr: string, pl: string): Promise<void> {
    return this.signIn(this.router.generate('VaDeTokenExchangeRoute'), { sntr, pl }, false);
  }

  loginWithFacebookAccessToken(accessToken: string, rememberMe: boolean): Promise<void> {
    return this.signIn(this.router.generate('FacebookTokenExchangeRoute'), { access_token: accessToken }, rememberMe);
  }

  /** Gives a new token. Calls at the same time share one request. */
  refreshToken(): Promise<AuthToken> {
    this.renewal ??= oneTabAtATime(() => this.renew()).finally(() => (this.renewal = undefined));
    return this.renewal;
  }

  /** Gives the token that replaces a refused one. */
  async replacementFor(refused: AuthToken): Promise<AuthToken> {
    if (this.isOver(refused)) throw new SessionOver();
    return this.tokens.current === refused ? this.refreshToken() : this.tokens.current;
  }

  /** Ends the session of this token, because the person lacks a right. */
  forbid(token: AuthToken): void {
    if (!this.isOver(token)) this.expel('qz.auth.forbidden');
  }

  /** Ends the session. Calls during a sign-out share it. */
  logout(end: SessionEnd): Promise<void> {
    if (end === 'qz.auth.did.logout') this.wishes++;
    this.leaving ??= this.leave(end).finally(() => (this.leaving = undefined));
    return this.leaving;
  }

  private async signIn(address: string, body: object, rememberMe: boolean): Promise<void> {
    const wish = ++this.wishes;
    this.unsaved.forget();
    this.pending.endSession();
    await this.tokens.expectAnother();
    this.user.unloadBeforeSignIn();
    const serverToken = await this.request(address, body)
      .finally(() => (wish === this.wishes ? undefined : silence()))
      .catch((failure: unknown) => {
        this.tokens.expectNobody();
        throw failure;
      });
    const { obtainedAt = 0 } = await this.tokens.storeAuthToken(serverToken, rememberMe);
    this.signedInAt = obtainedAt;
    this.events.announce('qz.auth.authenticated');
  }

  private async renew(): Promise<AuthToken> {
    const held = this.tokens.current;
    const stored = await this.tokens.stored();
    const isUsable = stored !== held && !stored.isExpired();
    const token = isUsable ? stored : await this.exchange(stored, held);
    if (!token) return this.renew();
    if (stored === held) return token;
    // Another tab has stored this token. Only a visitor's page may use it without knowing whose it is.
    const isSameSession = token.signedInAt === held.signedInAt;
    if (held.isValid() && !isSameSession) await this.startAnewForAnotherPerson(token);
    if (this.tokens.current !== held) throw new SessionOver();
    this.tokens.use(token);
    return token;
  }

  /** Exchanges a token for a new one. Gives undefined if another tab has changed the stored token meanwhile. */
  private async exchange(old: AuthToken, held: AuthToken): Promise<AuthToken | undefined> {
    if (!old.isValid()) return this.endRefused(undefined);
    const body = { grant_type: 'refresh_token', refresh_token: old.serverToken?.refresh_token };
    let answer: ServerToken;
    try {
      answer = await this.request(this.router.generate('AuthTokenRoute'), body);
    } catch (failure) {
      if (this.tokens.current !== held || !refusesToken(failure)) throw failure;
      return this.tokens.isGone(old) ? undefined : this.endRefused(failure);
    }
    const isOver = this.tokens.current !== held;
    const token = await this.tokens.replace(old, answer);
    if (isOver) throw new SessionOver();
    if (token) this.events.announce('qz.auth.authenticated');
    return token;
  }

  private async endRefused(failure: unknown): Promise<never> {
    await this.tokens.dropAuthToken();
    this.expel('qz.auth.unauthorized');
    throw failure;
  }

  /** If another person has signed in on another tab, this page starts anew, without the first person's data. */
  private async startAnewForAnotherPerson(token: AuthToken): Promise<void> {
    const isSamePerson = await this.user.owns(token).catch((failure: unknown) => {
      if (refusesToken(failure)) return false;
      throw failure;
    });
    if (isSamePerson) return;
    this.page.location.reload();
    // The browser may ask whether to leave, and the person may stay. Then this fails, so that other tabs needn't wait.
    await new Promise((resolve) => setTimeout(resolve, PATIENCE));
    throw new SessionOver();
  }

  private expel(end: SessionEnd): void {
    this.pending.cancelAll();
    void this.logout(end);
  }

  /** Whether the token's session has ended. Late answers to it don't matter. */
  private isOver(token: AuthToken): boolean {
    const { obtainedAt = 0 } = token;
    return token.isValid() && (obtainedAt < this.signedInAt || !this.tokens.current.isValid());
  }

  private async leave(end: SessionEnd): Promise<void> {
    const work: Promise<unknown>[] = this.tokens.current.isValid() ? [this.everythingSaved()] : [];
    this.events.announce('qz.auth.will.logout', { waitFor: (one) => void work.push(one) });
    const enough = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    await Promise.race([Promise.allSettled(work), enough]);
    // Not earlier, since a save may need to read its record first.
    this.pending.cancelAll();
    const hadEdits = this.unsaved.forget();
    const hadWrites = this.pending.endSession();
    if (hadEdits || hadWrites) this.toasts.toast('Some of your last changes may not have been saved.');
    void (end === 'qz.auth.did.logout' ? this.tokens.deleteAuthToken() : this.tokens.dropAuthToken());
    this.events.announce(end);
  }

  private async everythingSaved(): Promise<void> {
    await this.unsaved.flush();
    await this.pending.writesLanded();
  }

  private async request(address: string, body: object): Promise<ServerToken> {
    const headers = { Authorization: await this.client.header() };
    const options = { headers, context: harmless() };
    const answer = await firstValueFrom(this.server.post(address, body, options).record<ServerToken>());
    if (!answer.access_token) throw new Failure('refused');
    return answer;
  }
}

class SessionOver extends Error {}

/** A promise that never settles: nobody waits for this answer any more. */
const silence = () => new Promise<never>(() => undefined);

/** With these, the service asks to try again later. */
const NOT_NOW = [408, 425, 429];

/**
 * Whether the service has refused the token itself. No answer, a busy or broken service, or the page of a proxy or a
 * hotel's network don't mean that: the next request tries again, and so does `TokenWatch`.
 */
export function refusesToken(thrown: unknown): boolean {
  const { kind, status } = failureOf(thrown);
  return status === 401 || (kind === 'refused' && !NOT_NOW.includes(status));
}

/** Lets only one tab at a time renew the token, since it can be renewed only once. Some browsers have no locks. */
async function oneTabAtATime<T>(work: () => Promise<T>): Promise<T> {
  if (!('locks' in navigator)) return work();
  return navigator.locks.request('qz-token', work).catch((failure: unknown) => {
    // If storage is blocked, so are locks. But then tabs share no token.
    if (failure instanceof DOMException) return work();
    throw failure;
  });
}
