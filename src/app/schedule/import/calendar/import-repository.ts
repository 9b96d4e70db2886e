import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../../core/requests/repository';
import { WebCalImportEvent } from './web-cal-import-event';

/** The addresses differ: calendars are read below "team", and their events are sent below "teams". */
@Injectable({ providedIn: 'root' })
export class ImportRepository extends Repository {
  getWebCalEvents(token: string, webcal: string): Observable<WebCalImportEvent[]> {
    return this.server.get(this.api`/api/v1/team/${token}/events/import/webcal`, { params: { webcal } }).list();
  }

  getEventsFromIcsFile(token: string, file: File): Observable<WebCalImportEvent[]> {
    const form = new FormData();
    form.append('ics', file);
    return this.server.post(this.api`/api/v1/team/${token}/events/import/ics`, form).list();
  }

  importEvents(token: string, events: WebCalImportEvent[]): Observable<void> {
    return this.server.post(this.api`/api/v1/teams/${token}/events/import/add`, events).done();
  }

  /** The events of a feed that a manager left out. */
  saveRemovedEvents(token: string, events: WebCalImportEvent[]): Observable<void> {
    return this.server.save(this.api`/api/v1/teams/${token}/removed_webcal_events`, events).done();
  }
}
