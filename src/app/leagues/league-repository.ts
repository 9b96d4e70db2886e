import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { League } from './league';

@Injectable({ providedIn: 'root' })
export class LeagueRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  getLeaguesForUser(): Observable<League[]> {
    return this.http.get<League[]>(this.api`/api/v1/identity/self/leagues`);
  }
}
