import { Service } from '../service';
import { accountRoutes } from './accounts';
import { mailPages } from './mail';
import { outsideClientRoutes } from './outside-clients';
import { socialNetwork } from './social-network';
import { surroundings } from './surroundings';
import { tokenRoutes } from './tokens';

export function identityRoutes(service: Service): void {
  for (const routes of [tokenRoutes, accountRoutes, outsideClientRoutes, socialNetwork, mailPages, surroundings])
    routes(service);
}
