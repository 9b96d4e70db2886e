/*
 * Registers all roster routes on a service with one call, running the five route functions in the
 * order of the list.
 */
import { accountRoutes } from './roster/account-routes';
import { avatarRoutes } from './roster/avatars';
import { memberHistoryRoutes } from './roster/member-history';
import { memberPartRoutes } from './roster/member-parts';
import { membershipRoutes } from './roster/memberships';
import { Service } from './service';

export function rosterRoutes(service: Service): void {
  for (const routes of [membershipRoutes, memberPartRoutes, accountRoutes, avatarRoutes, memberHistoryRoutes]) {
    routes(service);
  }
}
