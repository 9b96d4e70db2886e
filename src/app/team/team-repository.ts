import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { Membership } from '../roster/membership';
import { Position, Team, TeamFeature, TeamListItem, TeamProfile } from './team';

@Injectable({ providedIn: 'root' })
export class TeamRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  mine(): Observable<TeamListItem[]> {
    return this.http.get<TeamListItem[]>(this.api`/api/v1/identity/self/teams`);
  }

  get(token: string): Observable<Team> {
    return this.http.get<Team>(this.api`/api/v1/teams/${token}`);
  }

  profile(token: string): Observable<TeamProfile> {
    return this.http.get<TeamProfile>(this.api`/api/v1/teams/${token}/discovery/profile`);
  }

  features(token: string): Observable<TeamFeature[]> {
    return this.http.get<TeamFeature[]>(this.api`/api/v1/teams/${token}/features`);
  }

  positions(token: string): Observable<Position[]> {
    return this.http.get<Position[]>(this.api`/api/v1/teams/${token}/positions`);
  }

  ownMemberships(token: string): Observable<Membership[]> {
    return this.http.get<Membership[]>(this.api`/api/v1/teams/${token}/memberships/self`);
  }
}
