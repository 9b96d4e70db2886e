import { Club } from '../club';

/** Morgan administers a league. */
export function addLeague({ people: [morgan], leagues }: Club): void {
  leagues.push({
    league: { id: 1, token: 'lakeshore-league', name: 'Lakeshore Recreational Hockey League' },
    admins: [morgan],
  });
}
