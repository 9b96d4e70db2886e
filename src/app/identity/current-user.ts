import { HttpClient } from '@angular/common/http';
import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, ReplaySubject, map, of } from 'rxjs';
import { ApplicationEvents } from '../core/events/application-events';
import { injectApi } from '../core/requests/api';
import { User, visitor } from './user';

declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.auth.currentuser.loaded': User;
    /** Carries the record that is gone; nothing after a failed load. */
    'qz.auth.currentuser.unloaded': User | undefined;
  }
}

/** The signed-in person. The record is replaced as a whole, never changed in place. */
@Injectable({ providedIn: 'root' })
export class CurrentUser {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly events = inject(ApplicationEvents);

  private readonly record = signal<User>(visitor);
  private loading: ReplaySubject<User> | undefined;

  readonly user = this.record.asReadonly();
  readonly isSignedIn = computed(() => this.record().id !== undefined);
  /** The record could not be loaded; `load` tries again. */
  readonly failed = signal(false);

  /** Gives the record; asks the service for it only when it isn't held or on its way. */
  load(): Observable<User> {
    if (this.isSignedIn()) return of(this.record());
    if (this.loading) return this.loading;
    const loading = (this.loading = new ReplaySubject<User>(1));
    this.failed.set(false);
    this.http.get<User>(this.api`/api/v1/identity/self`).subscribe({
      next: (user) => {
        if (this.loading !== loading) return;
        this.loading = undefined;
        this.record.set(user);
        this.events.announce('qz.auth.currentuser.loaded', user);
        loading.next(user);
        loading.complete();
      },
      error: (failure: unknown) => {
        if (this.loading !== loading) return;
        this.loading = undefined;
        this.failed.set(true);
        this.events.announce('qz.auth.currentuser.unloaded', undefined);
        loading.error(failure);
      },
    });
    return loading;
  }

  /** Takes over what the service stored. */
  replace(user: User): void {
    this.record.set(user);
  }

  unload(): void {
    const gone = this.record();
    this.loading = undefined;
    this.failed.set(false);
    this.record.set(visitor);
    this.events.announce('qz.auth.currentuser.unloaded', gone);
  }

  save(changes: Partial<User>): Observable<User> {
    return this.http.post<User>(this.api`/api/v3/identity/self`, { ...this.record(), ...changes }).pipe(
      map((stored) => {
        this.replace(stored);
        return stored;
      }),
    );
  }
}
