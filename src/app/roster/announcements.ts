import { OwnPendingMembership } from '../identity/user-profile-service';
import { Membership } from '../team/members/membership';

/** Each of them names the team by its token, since a late answer may come when another team is open. */
declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    /** A manager added somebody, or accepted an application. */
    'qz.team.membership.added': { team: string; membership: Membership };
    /** Many were added at once, or perhaps somebody whose answer got lost: only the service knows. */
    'qz.team.membership.bulkAdded': string;
    /** Somebody became a manager or a player. */
    'qz.team.membership.changedType': string;
    'qz.team.membership.activated': string;
    'qz.team.membership.deactivated': string;
    'qz.team.membership.removed': string;
    /** The signed-in person's own places on the team may have changed. */
    updateMemberships: string;
    /** The signed-in person withdrew their application. */
    'qz.team.pendingMembership.cancelled': OwnPendingMembership;
  }
}
