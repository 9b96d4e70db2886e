/*
 * Asks the service for the teams around a point, turning a SearchArea into the query names the
 * service expects.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DistanceUnit } from '../../core/places/distance';
import { Point } from '../../core/places/place';
import { Repository } from '../../core/requests/repository';
import { DiscoveryTeam } from './discovery-team';

export interface SearchArea {
  point: Point;
  /**
   * Text, not a number; it goes into the query as it is.
   */
  distance: string;
  unit: DistanceUnit;
}

@Injectable({ providedIn: 'root' })
export class DiscoveryRepository extends Repository {
  /** All open teams in the area. The page itself applies the filters. */
  search({ point, distance, unit }: SearchArea): Observable<DiscoveryTeam[]> {
    // A point at 1, 0 with "25" and "km" becomes latitude=1, longitude=0, distance=25 and
    // distanceUnit=km.
    const params = { latitude: point.lat, longitude: point.lng, distance, distanceUnit: unit };
    return this.server.get(this.api`/api/v1/discovery/search`, { params }).list();
  }
}
