import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { TrainoraActivity } from './trainora-activity';

@Injectable({ providedIn: 'root' })
export class TrainoraActivityRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  getActivities(): Observable<TrainoraActivity[]> {
    return this.http.get<TrainoraActivity[]>(this.api`/api/v1/trainora/activities`);
  }
}
