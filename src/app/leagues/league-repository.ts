import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { League } from './league';

@Injectable({ providedIn: 'root' })
export class LeagueRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  getLeaguesForUser(): Observable<League[]> {
    return this.server.get(this.api`/api/v1/identity/self/leagues`).list();
  }

  getLeague(token: string): Observable<League> {
    return this.server.get(this.api`/api/v3/leagues/${token}`).record();
  }
}
