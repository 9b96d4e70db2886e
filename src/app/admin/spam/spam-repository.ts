import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { Suspect } from './suspects';

/** The service answers each action with the entries that are still to be reviewed. */
@Injectable({ providedIn: 'root' })
export class SpamRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  actionTeam(id: Suspect['id'], action: string): Observable<Suspect[]> {
    return this.server.save(this.api`/admin/spam/dashboard/spamteam`, { id, action }).list();
  }

  actionEvent(id: Suspect['id'], action: string): Observable<Suspect[]> {
    return this.server.save(this.api`/admin/spam/dashboard/spamevent`, { id, action }).list();
  }
}
