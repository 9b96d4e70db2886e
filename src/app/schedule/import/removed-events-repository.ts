import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../core/requests/api';
import { TeamEvent } from '../event';

/** The events of a calendar feed that a manager left out of an import. */
@Injectable({ providedIn: 'root' })
export class RemovedEventsRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  save(token: string, events: Partial<TeamEvent>[]): Observable<unknown> {
    return this.http.post(this.api`/api/v1/teams/${token}/removed_webcal_events`, events);
  }
}
