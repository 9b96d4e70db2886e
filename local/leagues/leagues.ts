import type { League } from '../../src/app/leagues/league';
import type { Person } from '../club';
import { Service } from '../service';

export interface LeagueFile {
  league: League;
  admins: Person[];
}

export function leagueRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/identity/self/leagues', ({ club, person }) =>
    club.leagues.filter(({ admins }) => admins.includes(person)).map(({ league }) => league),
  );
}
