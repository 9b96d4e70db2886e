import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';

/** The application of someone who would like to administer a league. */
export interface LeagueAdminApplication {
  league_name: string;
  /** The country's name. */
  league_country: string;
  league_state: string;
  league_city: string;
  number_of_players: number;
  phone_number: string;
  league_website?: string;
  role?: string;
}

@Injectable({ providedIn: 'root' })
export class LeagueAdminApplicationRepository extends Repository {
  save(application: LeagueAdminApplication): Observable<LeagueAdminApplication> {
    return this.server.post(this.api`/api/v1/admin-applications`, application).record();
  }
}
