/*
 * Registers the routes of all roster modules on one service, by calling each module's function in
 * turn with it.
 */
import { accountRoutes } from './account-routes';
import { avatarRoutes } from './avatars';
import { memberHistoryRoutes } from './member-history';
import { memberPartRoutes } from './member-parts';
import { membershipRoutes } from './memberships';
import { Service } from '../service';

export function rosterRoutes(service: Service): void {
  for (const routes of [membershipRoutes, memberPartRoutes, accountRoutes, avatarRoutes, memberHistoryRoutes]) {
    routes(service);
  }
}
