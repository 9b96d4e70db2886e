/*
 * Ties statistics into the service: each team starts with empty lists, and the area brings its
 * routes and example results.
 */
import { Area } from '../area';
import { addResults } from './example';
import { TeamStatistics, statRoutes } from './stats';

declare module '../club' {
  interface TeamFile {
    stats: TeamStatistics;
  }
}

export const statsArea: Area = {
  teamData: () => ({ stats: { categories: [], entries: [], memberCategories: [], memberEntries: [] } }),
  routes: [statRoutes],
  examples: [addResults],
};
