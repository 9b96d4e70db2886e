import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';
import { Suspect } from './suspects';

/** The service answers each action with the entries that are still to be reviewed. */
@Injectable({ providedIn: 'root' })
export class SpamRepository extends Repository {
  actionTeam(id: Suspect['id'], action: string): Observable<Suspect[]> {
    return this.server.save(this.api`/admin/spam/dashboard/spamteam`, { id, action }).list();
  }

  actionEvent(id: Suspect['id'], action: string): Observable<Suspect[]> {
    return this.server.save(this.api`/admin/spam/dashboard/spamevent`, { id, action }).list();
  }
}
