import { Injectable } from '@angular/core';
import { injectApi } from '../../core/requests/api';
import { RecordList, injectRecordLists } from '../../core/requests/record-list';
import { Position } from '../team';

@Injectable({ providedIn: 'root' })
export class PositionRepository {
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  of(token: string): RecordList<Position> {
    return this.lists(this.api`/api/v1/teams/${token}/positions`);
  }
}
