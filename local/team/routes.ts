/*
 * Registers everything the local service answers about teams. Each group of routes gets the same
 * service, one after the other, and adds its own paths to it; a new group must join the list here.
 */
import { Service } from '../service';
import { applicationRoutes } from './applications';
import { teamBannerRoutes } from './banner';
import { messageRoutes } from './messages';
import { ownApplicationRoutes } from './own-applications';
import { positionAndSeasonRoutes } from './positions-and-seasons';
import { teamSettingRoutes } from './settings';
import { teamRecordRoutes } from './records';

export function teamRoutes(service: Service): void {
  for (const routes of [
    applicationRoutes,
    messageRoutes,
    ownApplicationRoutes,
    positionAndSeasonRoutes,
    teamBannerRoutes,
    teamRecordRoutes,
    teamSettingRoutes,
  ]) {
    routes(service);
  }
}
