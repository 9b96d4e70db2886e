/*
 * Reads the list of activities from the server; its element type comes from the declared return
 * type alone, and nothing here converts or checks the records.
 */
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { Server } from '../core/requests/server';
import { TrainoraActivity } from './trainora-activity';

@Injectable({ providedIn: 'root' })
export class TrainoraActivityRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  getActivities(): Observable<TrainoraActivity[]> {
    return this.server.get(this.api`/api/v1/trainora/activities`).list();
  }
}
