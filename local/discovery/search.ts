/*
 * Finds open teams within a distance of a point. Each team's file becomes an entry or nothing in
 * `toBeFound`; the distance is then added for filtering and sorting, and dropped again from the
 * answer.
 */
import { distanceBetween } from '../../src/app/core/places/distance';
import type { DiscoveryTeam } from '../../src/app/discovery/search/discovery-team';
import { TeamFile } from '../club';
import { refuse } from '../refusal';
import { Service } from '../service';

/** The open teams around a point, the nearest first. */
export function searchRoutes(service: Service): void {
  service.open('GET', '/api/v1/discovery/search', ({ club, query }) => {
    // A missing or unreadable number becomes `NaN`, which the check below turns into a 400.
    const [lat, lng, reach] = ['latitude', 'longitude', 'distance'].map((name) => parseFloat(query[name]));
    const unit = query['distanceUnit'];
    if ([lat, lng, reach].some(Number.isNaN) || (unit !== 'km' && unit !== 'mi')) {
      throw refuse(400, 'A search needs a point, a distance and its unit.');
    }
    return club.teams
      .flatMap(toBeFound)
      .map((team) => ({ team, distance: distanceBetween(team, { lat, lng }, unit) }))
      .filter(({ distance }) => distance <= reach)
      .sort((a, b) => a.distance - b.distance)
      .map(({ team }) => team);
  });
}

/**
 * Returns a list of one or none, for `flatMap`. Coordinates are compared with `undefined` because
 * 0 is a valid one.
 */
function toBeFound({ team: { token, name, city, is_open }, profile }: TeamFile): DiscoveryTeam[] {
  const { lat, lng, activity, gender, ability, description } = profile;
  if (!is_open || lat === undefined || lng === undefined) return [];
  return [{ token, name, city, lat, lng, activity, gender, ability, description }];
}
