/*
 * Reads the latest contest entries and sends new ones, for ContestStore.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';
import { ContestEntry, ContestPlatform } from './contest-entry';

@Injectable({ providedIn: 'root' })
export class ContestDataService extends Repository {
  latest(): Observable<ContestEntry[]> {
    return this.server.get(this.api`/api/v1/contest/entry/latest`).listOrEmpty();
  }

  /**
   * The acceptance flag is sent as true whatever the user ticked, so callers must check it first,
   * as ContestStore.enterContest does.
   */
  enter(platform: ContestPlatform): Observable<unknown> {
    return this.server.post(this.api`/api/v1/contest/entry`, { platform, hasAcceptedTAC: true }).anythingButList();
  }
}
