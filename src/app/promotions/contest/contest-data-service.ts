import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { ContestEntry, ContestPlatform } from './contest-entry';

@Injectable({ providedIn: 'root' })
export class ContestDataService {
  private readonly api = injectApi();
  private readonly server = inject(Server);

  latest(): Observable<ContestEntry[]> {
    return this.server.get(this.api`/api/v1/contest/entry/latest`).listOrEmpty();
  }

  enter(platform: ContestPlatform): Observable<unknown> {
    return this.server.post(this.api`/api/v1/contest/entry`, { platform, hasAcceptedTAC: true }).anythingButList();
  }
}
