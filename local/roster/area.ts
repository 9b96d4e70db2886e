/*
 * Describes the roster as an area: an empty member list for each team, the routes that work on it
 * and the examples that fill it. The module declaration adds members to TeamFile to match
 * teamData.
 */
import type { Membership } from '../../src/app/team/members/membership';
import { Area } from '../area';
import { accountRoutes } from './account-routes';
import { avatarRoutes } from './avatars';
import { addInvitation, addMembers, addSiblings } from './example/members';
import { memberHistoryRoutes } from './member-history';
import { memberPartRoutes } from './member-parts';
import { membershipRoutes } from './memberships';

declare module '../club' {
  interface TeamFile {
    members: Membership[];
  }
}

export const rosterArea: Area = {
  teamData: () => ({ members: [] }),
  routes: [membershipRoutes, memberPartRoutes, accountRoutes, avatarRoutes, memberHistoryRoutes],
  examples: [addMembers, addSiblings, addInvitation],
};
