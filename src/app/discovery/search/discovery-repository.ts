import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { DistanceUnit } from '../../core/places/distance';
import { Point } from '../../core/places/place';
import { ServerRouter } from '../../core/requests/routes/server-router';
import { Server } from '../../core/requests/server';
import { DiscoveryTeam } from './discovery-team';

export interface SearchArea {
  point: Point;
  distance: string;
  unit: DistanceUnit;
}

@Injectable({ providedIn: 'root' })
export class DiscoveryRepository {
  private readonly server = inject(Server);
  private readonly router = inject(ServerRouter);

  /** All open teams in the area. The page itself applies the filters. */
  search({ point, distance, unit }: SearchArea): Observable<DiscoveryTeam[]> {
    const query = { latitude: point.lat, longitude: point.lng, distance, distanceUnit: unit };
    return this.server.get(this.router.generate('KestruneDiscoveryBundle_location_search_v1', query)).list();
  }
}
