import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../../core/requests/api';
import { Server } from '../../../core/requests/server';
import { WebCalImportEvent } from './web-cal-import-event';

/** The events of a calendar feed that a manager left out of an import. */
@Injectable({ providedIn: 'root' })
export class RemovedEventsRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  save(token: string, events: WebCalImportEvent[]): Observable<void> {
    return this.server.post(this.api`/api/v1/teams/${token}/removed_webcal_events`, events).done();
  }
}
