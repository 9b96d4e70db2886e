import { Area } from '../area';
import { addLeague } from './example';
import { LeagueFile, leagueRoutes } from './leagues';

declare module '../club' {
  interface Club {
    leagues: LeagueFile[];
  }
}

export const leaguesArea: Area = {
  clubData: () => ({ leagues: [] }),
  routes: [leagueRoutes],
  examples: [addLeague],
};
