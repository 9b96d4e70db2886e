import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, ReplaySubject, Subject, catchError, defer, firstValueFrom, map, merge, of, tap } from 'rxjs';
import { ApplicationEvents } from '../core/events/application-events';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { AuthToken } from './session/auth-token';
import { AuthTokenStorage } from './session/auth-token-storage';
import { NotificationSettings, User, visitor } from './user';

declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.auth.currentuser.loaded': User;
    /** The record of the person who was signed in; undefined if it could not be loaded. */
    'qz.auth.currentuser.unloaded': User | undefined;
  }
}

/** The signed-in person. The record is replaced as a whole, never changed in place. */
@Injectable({ providedIn: 'root' })
export class CurrentUser {
  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly events = inject(ApplicationEvents);
  private readonly tokens = inject(AuthTokenStorage);

  private readonly record = signal<User>(visitor);
  private readonly gone = new Subject<void>();
  private loading: ReplaySubject<User> | undefined;

  readonly user = this.record.asReadonly();
  readonly isSignedIn = computed(() => this.record().id !== undefined);
  readonly isLoading = signal(false);
  /** The record could not be loaded; `load` tries again. */
  readonly failed = signal(false);
  /** Nobody is signed in. While a record is loading or could not be loaded, the person doesn't count as a visitor. */
  readonly isVisitor = computed(() => !this.isSignedIn() && !this.isLoading() && !this.failed());

  constructor() {
    this.events.on('qz.auth.authenticated', () => void this.load());
    for (const end of ['qz.auth.did.logout', 'qz.auth.unauthorized', 'qz.auth.forbidden'] as const) {
      this.events.on(end, () => this.unload());
    }
  }

  /** Whether there is a token. The service isn't asked, so it may still refuse it. */
  async isAuthenticated(): Promise<boolean> {
    return (await this.tokens.getAuthToken()).isValid();
  }

  /** Whether there is a token, and the person's record could be loaded with it. */
  async isLoggedIn(): Promise<boolean> {
    if (!(await this.isAuthenticated())) return false;
    const loaded = this.load().pipe(
      map(() => true),
      catchError(() => of(false)),
    );
    return firstValueFrom(merge(loaded, this.gone.pipe(map(() => false))));
  }

  /** Gives the record. It is read only if it isn't known or loading yet. */
  load(): Observable<User> {
    if (this.isSignedIn()) return of(this.record());
    if (this.loading) return this.loading;
    const loading = (this.loading = new ReplaySubject<User>(1));
    this.isLoading.set(true);
    this.failed.set(false);
    this.read().subscribe({
      next: (user) => {
        if (this.loading !== loading) return;
        this.loading = undefined;
        this.isLoading.set(false);
        this.record.set(user);
        this.tokens.belongsTo(user.id);
        this.events.announce('qz.auth.currentuser.loaded', user);
        loading.next(user);
        loading.complete();
      },
      error: (failure: unknown) => {
        if (this.loading !== loading) return;
        this.loading = undefined;
        this.isLoading.set(false);
        this.failed.set(true);
        this.events.announce('qz.auth.currentuser.unloaded', undefined);
        loading.error(failure);
      },
    });
    return loading;
  }

  /** Reads the record again, since the service may have changed it. The answer doesn't replace a newer saved record. */
  reload(): Observable<User> {
    return defer(() => {
      const held = this.record();
      return this.read().pipe(tap((user) => this.record() === held && this.takeOver(user)));
    });
  }

  /** Takes over what the service stored. */
  replace(user: User): void {
    this.record.set(user);
  }

  unload(): void {
    const gone = this.record();
    this.loading = undefined;
    this.isLoading.set(false);
    this.failed.set(false);
    this.record.set(visitor);
    this.gone.next();
    this.events.announce('qz.auth.currentuser.unloaded', gone);
  }

  /** Before a sign-in: drops the record of the person before. */
  unloadBeforeSignIn(): void {
    if (this.isSignedIn() || this.loading) this.unload();
    else this.gone.next();
  }

  /** Whether a token belongs to the person whose record is loaded; false if none is. */
  async owns(token: AuthToken): Promise<boolean> {
    const { id } = this.record();
    if (id === undefined) return false;
    // With this header, a refused request doesn't wait for a new token. Getting that is what this request is part of.
    const headers = { Authorization: token.bearer() ?? '' };
    const isSame = this.read(headers).pipe(map((user) => user.id === id));
    return firstValueFrom(merge(isSame, this.gone.pipe(map(() => true))));
  }

  /** `form` is an object that is new each time the form is opened. */
  save(changes: Partial<User>, form: object): Observable<User> {
    const opened = this.record();
    const edits = { opened, edited: { ...opened, ...changes }, form };
    return this.server.mergeAndSave('person', edits, this.read(), (record) =>
      this.post(this.api`/api/v3/identity/self`, record),
    );
  }

  /** Has a code sent to the telephone. */
  sendTelephoneVerification(): Observable<User> {
    return this.post(this.api`/api/v1/identity/self/telephone/sendVerification`);
  }

  /** Proves with the code that the telephone is the person's own. */
  verifyTelephone(verification_code: string): Observable<User> {
    return this.post(this.api`/api/v1/identity/self/telephone/verify`, { verification_code });
  }

  /** Always sends all of `changes`, even if they seem to be stored already: someone who switches off wants it off. */
  saveNotificationSettings(changes: Partial<NotificationSettings>): Observable<NotificationSettings> {
    const { id, user_notification_settings: opened = {} } = this.record();
    const newest = this.read().pipe(map(({ user_notification_settings }) => user_notification_settings));
    const save = (settings: Partial<NotificationSettings>) =>
      this.server.save(this.api`/api/v1/identity/self/notification-settings`, settings).record<NotificationSettings>();
    const edits = { opened, edited: { ...opened, ...changes }, form: changes, always: changes };
    return this.server
      .mergeAndSave('notification settings', edits, newest, save)
      .pipe(tap((stored) => this.takeOver({ ...this.record(), id, user_notification_settings: stored })));
  }

  private read(headers?: Record<string, string>): Observable<User> {
    return this.server.get(this.api`/api/v1/identity/self`, { headers }).record();
  }

  private post(address: string, changes: Partial<User> & { verification_code?: string } = {}): Observable<User> {
    return this.server
      .save(address, { ...this.record(), ...changes })
      .record<User>()
      .pipe(tap((stored) => this.takeOver(stored)));
  }

  /** The answer may come when someone else is signed in, or nobody. */
  private takeOver(stored: User): void {
    if (stored.id === this.record().id) this.replace(stored);
  }
}
