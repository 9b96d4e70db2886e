/*
 * Gives the `RecordList` of one team's positions, through which `PositionChanges` reads, adds,
 * edits and deletes them.
 */
import { Injectable } from '@angular/core';
import { RecordList } from '../../core/requests/record-list';
import { Repository } from '../../core/requests/repository';
import { Position } from '../team';

@Injectable({ providedIn: 'root' })
export class PositionRepository extends Repository {
  of(token: string): RecordList<Position> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/positions`);
  }
}
