/*
 * Adds leagues to the club: the declaration extends the Club type, and clubData supplies the
 * matching empty lists. A new field needs both. The area also bundles the routes and the example
 * data for leagues.
 */
import type { LeagueAdminApplication } from '../../src/app/leagues/application/application-repository';
import { Area } from '../area';
import { addLeagues } from './example';
import { importableScheduleRoutes } from './importable-schedules';
import { LeagueFile, leagueRoutes } from './leagues';
import { leagueScheduleRoutes } from './schedules';

declare module '../club' {
  interface Club {
    leagues: LeagueFile[];
    /** They are reviewed outside the service. */
    adminApplications: LeagueAdminApplication[];
  }
}

export const leaguesArea: Area = {
  clubData: () => ({ leagues: [], adminApplications: [] }),
  routes: [importableScheduleRoutes, leagueRoutes, leagueScheduleRoutes],
  examples: [addLeagues],
};
