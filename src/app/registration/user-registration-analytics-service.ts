/*
 * Loads the current user and, if an id is given, that pending membership, then reports the
 * completed registration together with its origin. A user who is already activated is reported as
 * verified as well.
 */
import { Injectable, inject } from '@angular/core';
import { EMPTY, catchError, forkJoin, of } from 'rxjs';
import { Analytics, Properties } from '../core/analytics/analytics';
import { CurrentUser } from '../identity/current-user';
import { OwnPendingMembership, UserProfileService } from '../identity/user-profile-service';
import { PendingMembershipStates } from '../team/members/membership-statuses';

/** Records where a new account came from. */
@Injectable({ providedIn: 'root' })
export class UserRegistrationAnalyticsService {
  private readonly user = inject(CurrentUser);
  private readonly profiles = inject(UserProfileService);
  private readonly analytics = inject(Analytics);

  /** Also works when the person has gone to another page. If something can't be read, nothing is recorded. */
  recordCompletedRegistration(pendingMembershipId?: string | null, teamToken?: string | null): void {
    // `forkJoin` emits only if each source has emitted, so without an id `of(undefined)` fills the
    // place. An empty observable here would end it with nothing recorded.
    const application = pendingMembershipId
      ? this.profiles.pendingMemberships.get(Number(pendingMembershipId))
      : of(undefined);
    forkJoin([this.user.load(), application])
      .pipe(catchError(() => EMPTY))
      .subscribe(([user, membership]) => {
        const origin = { ...originOf(teamToken, membership), 'facebook registration': user.is_facebook_connected };
        this.analytics.trackUserDidCompleteInitialRegistration(user, origin);
        if (user.is_activated) void this.analytics.trackUserDidVerifyAccount(user);
      });
  }
}

/**
 * A membership decides the shape, but a token passed in wins over the membership's own: 'herons'
 * passed with 'hawks' in the membership reports 'herons'. With neither, the origin adds nothing.
 */
function originOf(teamToken?: string | null, membership?: OwnPendingMembership): Properties {
  if (membership) {
    const state = PendingMembershipStates[membership.state];
    return { 'team token': teamToken ?? membership.team?.token, 'pending membership': state };
  }
  return teamToken ? { 'team token': teamToken, 'referred by': 'manager', 'team invitation': true } : {};
}
