import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { feedAddress } from '../core/links/feed-address';
import { unasked } from '../core/pipeline/request-options';
import { RecordList } from '../core/requests/record-list';
import { Repository } from '../core/requests/repository';
import { ServerRouter } from '../core/requests/routes/server-router';
import { EmergencyContact, User } from './user';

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
export class UserProfileService extends Repository {
  private readonly router = inject(ServerRouter);

  readonly emergencyContacts = new RecordList<EmergencyContact>(
    this.server,
    this.api`/api/v1/identity/self/emergency-contacts`,
  );
  readonly pendingMemberships = new RecordList<OwnPendingMembership>(
    this.server,
    this.api`/api/v1/identity/self/pendingmemberships`,
  );

  /** Opens an account for a visitor; completes the one of somebody who is signed in. */
  finishRegistration(person: User & Record<string, unknown>): Observable<Registered> {
    const path = person.isInitialSignup
      ? this.api`/api/v3/identity/insecure/register`
      : this.api`/api/v1/identity/onboarding/profile`;
    return this.server.post(path, person).record();
  }

  verifyAccount(activationCode: string | null): Observable<Verified> {
    return this.server.post(this.router.generate('VerifyUserAccount'), { activationCode }).recordOrEmpty();
  }

  sendAccountVerificationEmail(): Observable<void> {
    return this.server.post(this.router.generate('SendUserAccountVerificationEmail'), null).done();
  }

  changePassword(change: PasswordChange): Observable<void> {
    return this.server.post(this.api`/api/v1/identity/password/change`, change).done();
  }

  uploadAvatar(picture: Blob): Observable<void> {
    const form = new FormData();
    form.append('avatar', picture, 'avatar.png');
    return this.server.post(this.api`/api/v1/identity/self/avatar`, form).done();
  }

  removeAvatar(): Observable<void> {
    return this.server.delete(this.api`/api/v1/identity/self/avatar`);
  }

  saveDeviceToken(device: DeviceToken): Observable<void> {
    return this.server
      .post(this.api`/api/v1/identity/self/notifications/device_tokens`, device, { context: unasked() })
      .done();
  }

  deleteDeviceToken({ device_token, type }: DeviceToken): Observable<void> {
    const params = { device_token, type };
    return this.server.delete(this.api`/api/v1/identity/self/notifications/device_tokens`, {
      params,
      context: unasked(),
    });
  }

  /** The address from which calendar programs fetch the events of all the person's teams. */
  calendarAddress(): Observable<string> {
    return this.server
      .get(this.api`/api/v1/identity/self`)
      .record<{ id: number }>()
      .pipe(map(({ id }) => feedAddress(this.api`/users/${id}/ical`)));
  }
}
