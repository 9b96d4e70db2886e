import { OwnPendingMembership } from '../identity/user-profile-service';
import { Membership } from '../team/members/membership';

/** Each event names the team by its token, since another team may be open when it comes. */
declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    /** A manager added somebody, or accepted an application. */
    'qz.team.membership.added': { team: string; membership: Membership };
    /** The list of members must be read again: many were added, or perhaps one whose answer was lost. */
    'qz.team.membership.bulkAdded': string;
    /** Somebody became a manager or a player. */
    'qz.team.membership.changedType': string;
    'qz.team.membership.activated': string;
    'qz.team.membership.deactivated': string;
    'qz.team.membership.removed': string;
    /** The signed-in person gave up one of their own places on the team. */
    'qz.team.membership.left': string;
    /** The signed-in person's own places on the team may have changed. */
    updateMemberships: string;
    /** The signed-in person withdrew their application. */
    'qz.team.pendingMembership.cancelled': OwnPendingMembership;
  }
}
