import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { User } from './user';

/** What the service answers to a completed registration. */
export interface Registered {
  is_activated?: boolean;
  /** An address to go on to, where the service wants one. */
  redirect?: string;
}

/** What the service answers to an activation code. */
export interface Verified {
  /** Empty when the code didn't verify anything. */
  activated_at?: string | null;
}

/** The person's own application to join a team. */
export interface OwnPendingMembership {
  state: number;
  team?: { token: string };
}

/** What the service does for people's own accounts. */
@Injectable({ providedIn: 'root' })
export class UserProfileService {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  /** Opens an account for a visitor; completes the one of somebody who is signed in. */
  finishRegistration(person: User & Record<string, unknown>): Observable<Registered> {
    const path = person.isInitialSignup
      ? this.api`/api/v3/identity/insecure/register`
      : this.api`/api/v1/identity/onboarding/profile`;
    return this.http.post<Registered>(path, person);
  }

  verifyAccount(activationCode: string | null): Observable<Verified | null> {
    return this.http.post<Verified | null>(this.api`/api/v1/identity/verify`, { activationCode });
  }

  sendAccountVerificationEmail(): Observable<unknown> {
    return this.http.post(this.api`/api/v1/identity/send-verification-email`, null);
  }

  pendingMembership(id: string): Observable<OwnPendingMembership> {
    return this.http.get<OwnPendingMembership>(this.api`/api/v1/identity/self/pendingmemberships/${id}`);
  }
}
