/*
 * Builds the list of one team's seasons, through which other code reads, saves and deletes them
 * under the team's address.
 */
import { Injectable } from '@angular/core';
import { RecordList } from '../../core/requests/record-list';
import { Repository } from '../../core/requests/repository';
import { Season } from '../team';

@Injectable({ providedIn: 'root' })
export class SeasonRepository extends Repository {
  of(token: string): RecordList<Season> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/seasons`);
  }
}
