import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { RecordList, injectRecordLists } from '../core/requests/record-list';
import { Organization, Position, Team } from './team';

/** What the service also offers of a team, and no screen shows. */
@Injectable({ providedIn: 'root' })
export class UnshownTeamRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  details(token: string): Observable<Team> {
    return this.http.get<Team>(this.api`/api/v1/team/${token}/details`);
  }

  playerMax(token: string): Observable<unknown> {
    return this.http.get(this.api`/api/v1/team/${token}/player_max`);
  }

  playerMin(token: string): Observable<unknown> {
    return this.http.get(this.api`/api/v1/team/${token}/player_min`);
  }

  positions(token: string): RecordList<Position> {
    return this.lists(this.api`/api/v1/team/${token}/positions`);
  }

  scraperSourceOrganizations(token: string): RecordList<Organization> {
    return this.lists(this.api`/api/v1/teams/${token}/scraper_source_organizations`);
  }
}
