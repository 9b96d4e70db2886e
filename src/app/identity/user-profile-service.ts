import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { injectRecordLists } from '../core/requests/record-list';
import { EmergencyContact } from '../roster/membership';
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
  id: number;
  state: number;
  team?: { token: string; name: string; banner_file_path?: string };
}

export interface PasswordChange {
  /** The present password, or else the code that was sent by e-mail. */
  current?: string;
  resetCode?: string;
  new: string;
  confirm: string;
}

/** Where a phone gets its push notifications. */
export interface DeviceToken {
  device_token: string;
  /** The phone's system. */
  type: string;
}

/** What the service does for people's own accounts. */
@Injectable({ providedIn: 'root' })
export class UserProfileService {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  readonly emergencyContacts = this.lists<EmergencyContact>(this.api`/api/v1/identity/self/emergency-contacts`);
  readonly pendingMemberships = this.lists<OwnPendingMembership>(this.api`/api/v1/identity/self/pendingmemberships`);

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

  changePassword(change: PasswordChange): Observable<unknown> {
    return this.http.post(this.api`/api/v1/identity/password/change`, change);
  }

  uploadAvatar(picture: Blob): Observable<unknown> {
    const form = new FormData();
    form.append('avatar', picture, 'avatar.png');
    return this.http.post(this.api`/api/v1/identity/self/avatar`, form);
  }

  removeAvatar(): Observable<unknown> {
    return this.http.delete(this.api`/api/v1/identity/self/avatar`);
  }

  saveDeviceToken(device: DeviceToken): Observable<unknown> {
    return this.http.post(this.api`/api/v1/identity/self/notifications/device_tokens`, device);
  }

  deleteDeviceToken({ device_token, type }: DeviceToken): Observable<unknown> {
    const params = { device_token, type };
    return this.http.delete(this.api`/api/v1/identity/self/notifications/device_tokens`, { params });
  }

  /** The address from which calendar programs fetch the events of all the person's teams. */
  calendarAddress(): Observable<string> {
    return this.http
      .get<{ id: number }>(this.api`/api/v1/identity/self`)
      .pipe(map(({ id }) => this.api`/users/${id}/ical`.replace(/^https?:/, 'webcal:')));
  }
}
