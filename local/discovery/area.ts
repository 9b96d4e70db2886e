/*
 * Joins the routes, examples and settings of discovery into one `Area`, and adds the field
 * `applications` to the files of teams.
 */
import type { PendingMembership } from '../../src/app/discovery/team-application-repository';
import { Area } from '../area';
import { applicationRoutes } from './applications';
import { addApplications } from './example';
import { addOpenTeams } from './open-teams';
import { ownApplicationRoutes } from './own-applications';
import { searchRoutes } from './search';

declare module '../club' {
  interface TeamFile {
    applications: PendingMembership[];
  }
}

export const discoveryArea: Area = {
  // A function, so that each call makes a new array and teams don't share their applications. It
  // must supply every field declared above.
  teamData: () => ({ applications: [] }),
  routes: [applicationRoutes, ownApplicationRoutes, searchRoutes],
  examples: [addApplications, addOpenTeams],
  settings: () => ({
    appStoreURL: 'https://apps.example.com/vantreo-zave',
    playStoreURL: 'https://play.example.com/vantreo-zave',
  }),
};
