import { Injectable, inject } from '@angular/core';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { SingleRecord } from '../core/requests/single-record';

/** A person's one saved search for teams. There is one when it has a point. */
export interface DiscoverySavedSearch {
  lat?: number;
  lng?: number;
  activity?: string;
  gender?: string;
  ability?: string;
  age_group?: string;
  distance?: number | string;
  distance_unit?: 'km' | 'mi';
  /** The wanted team's name, as it is sent. */
  name?: string;
  /** The same, as it is answered. */
  team_name?: string;
}

@Injectable({ providedIn: 'root' })
export class DiscoverySavedSearchRepository {
  readonly own = new SingleRecord<DiscoverySavedSearch>(
    inject(Server),
    injectApi()`/api/v1/identity/self/discovery/savedSearch`,
  );
}
