/*
 * Reads the leagues of the signed-in person, or a single league by its token.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../core/requests/repository';
import { League } from './league';

@Injectable({ providedIn: 'root' })
export class LeagueRepository extends Repository {
  getLeaguesForUser(): Observable<League[]> {
    return this.server.get(this.api`/api/v1/identity/self/leagues`).list();
  }

  /**
   * Takes the league's `token`, not the numeric `id` that addresses its schedules and admins.
   */
  getLeague(token: string): Observable<League> {
    return this.server.get(this.api`/api/v3/leagues/${token}`).record();
  }
}
