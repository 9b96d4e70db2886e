/*
 * Reads what belongs to one team, which each method finds by the token in its path: single answers
 * come as an observable, collections as a `RecordList`.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { RecordList } from '../core/requests/record-list';
import { Repository } from '../core/requests/repository';
import { Organization, Position, Team } from './team';

/** What the service's contract also offers of a team, and no screen shows yet. */
@Injectable({ providedIn: 'root' })
export class UnshownTeamRepository extends Repository {
  details(token: string): Observable<Team> {
    return this.server.get(this.api`/api/v1/team/${token}/details`).record();
  }

  /**
   * Typed just as an object, so a caller has to narrow it before it can read a field.
   */
  playerMax(token: string): Observable<object> {
    return this.server.get(this.api`/api/v1/team/${token}/player_max`).record();
  }

  playerMin(token: string): Observable<object> {
    return this.server.get(this.api`/api/v1/team/${token}/player_min`).record();
  }

  positions(token: string): RecordList<Position> {
    return new RecordList(this.server, this.api`/api/v1/team/${token}/positions`);
  }

  /**
   * This path begins with `teams`, the other four with `team`.
   */
  scraperSourceOrganizations(token: string): RecordList<Organization> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/scraper_source_organizations`);
  }
}
