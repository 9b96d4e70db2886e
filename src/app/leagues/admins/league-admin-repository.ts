/*
 * Lists a league's administrators and removes one of them, addressing both requests by the
 * league's numeric `id`.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';
import { League } from '../league';

export interface LeagueAdmin {
  /**
   * Identifies the grant itself; `delete` puts this in the address, not `user_id`.
   */
  id: number;
  /**
   * The person who holds the access, compared with the current user's id to find their own row.
   */
  user_id: number;
  user_name: string;
  /** When the access was granted. */
  created_at: string;
}

@Injectable({ providedIn: 'root' })
export class LeagueAdminRepository extends Repository {
  getAdminsForLeague(league: League): Observable<LeagueAdmin[]> {
    return this.server.get(this.api`/api/v1/leagues/${league.id}/admins`).list();
  }

  delete(league: League, admin: LeagueAdmin): Observable<void> {
    return this.server.delete(this.api`/api/v1/leagues/${league.id}/admins/${admin.id}`);
  }
}
