import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DistanceUnit } from '../../core/places/distance';
import { Repository } from '../../core/requests/repository';

/** A person's one saved search for teams. There is one when it has a point. */
export interface DiscoverySavedSearch {
  lat?: number;
  lng?: number;
  activity?: string;
  gender?: string;
  ability?: string;
  age_group?: string;
  distance?: number | string;
  distance_unit?: DistanceUnit;
  /** The wanted team's name, as it is sent. */
  name?: string;
  /** The same, as it is answered. */
  team_name?: string;
}

@Injectable({ providedIn: 'root' })
export class DiscoverySavedSearchRepository extends Repository {
  private readonly address = this.api`/api/v1/identity/self/discovery/savedSearch`;

  get(): Observable<DiscoverySavedSearch> {
    return this.server.get(this.address).recordOrEmpty();
  }

  save(search: DiscoverySavedSearch): Observable<void> {
    return this.server.save(this.address, search).done();
  }

  delete(): Observable<void> {
    return this.server.remove(this.address);
  }
}
