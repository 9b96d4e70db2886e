/*
 * Answers with the league part of the files whose admins include the person object.
 */
import { Service } from './service';

export function leagueRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/identity/self/leagues', ({ club, person }) =>
    club.leagues.filter(({ admins }) => admins.includes(person)).map(({ league }) => league),
  );
}
