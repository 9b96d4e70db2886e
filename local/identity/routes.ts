/*
 * Registers the identity routes by calling each function in one list with the same service.
 * Another group of routes joins in by being added to that list.
 */
import { Service } from '../service';
import { accountRoutes } from './accounts';
import { mailPages } from './mail';
import { outsideClientRoutes } from './outside-clients';
import { ownRecordRoutes } from './own-records';
import { profileRoutes } from './profile';
import { socialNetwork } from './social-network';
import { surroundings } from './surroundings';
import { tokenRoutes } from './tokens';

export function identityRoutes(service: Service): void {
  for (const routes of [
    accountRoutes,
    mailPages,
    outsideClientRoutes,
    ownRecordRoutes,
    profileRoutes,
    socialNetwork,
    surroundings,
    tokenRoutes,
  ]) {
    routes(service);
  }
}
