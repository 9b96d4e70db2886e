/*
 * Sends an activation code and carries the result into the toasts, the person's record and the
 * analytics. `verify` passes an answer to `take` and a failed request to `refuse`; `take` also
 * uses `refuse` when the answer has no date. The function at the end connects this to the router.
 */
import { Injectable, inject } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { Analytics } from '../../core/analytics/analytics';
import { Failure } from '../../core/failures/failure';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../current-user';
import { UserProfileService } from '../user-profile-service';

/** Proves that the person's e-mail address is theirs, by the code that was sent there. */
@Injectable({ providedIn: 'root' })
export class UserVerification {
  private readonly profiles = inject(UserProfileService);
  private readonly user = inject(CurrentUser);
  private readonly toasts = inject(ToastService);
  private readonly analytics = inject(Analytics);

  verify(activationCode: string | null): void {
    // The subscription isn't handed back, so callers can't wait for the outcome or cancel it.
    this.profiles.verifyAccount(activationCode).subscribe({
      next: (answer) => this.take(answer.activated_at),
      error: (failure: Failure) => this.refuse(failure),
    });
  }

  private take(activated_at?: string | null): void {
    if (activated_at) this.toasts.toast('You have successfully verified your account!');
    else this.refuse(new Failure('refused'));
    // This runs for an answer without a date too: null gives `is_activated: false`. A failed
    // request doesn't get here and leaves the record alone.
    this.user.load().subscribe({
      next: (user) => {
        const verified = { ...user, activated_at, is_activated: Boolean(activated_at) };
        this.user.replace(verified);
        if (activated_at) void this.analytics.trackUserDidVerifyAccount(verified);
      },
      error: () => undefined, // The record will say so itself once it can be loaded.
    });
  }

  private refuse(failure: Failure): void {
    this.toasts.failure('Your account', 'verified', failure);
  }
}

/**
 * If the move brings no code, the state's default of null is sent.
 */
export const verify = (move: Transition): void =>
  move.injector().get(UserVerification).verify(move.params()['activationCode']);
