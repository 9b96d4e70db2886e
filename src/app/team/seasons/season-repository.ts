import { Injectable } from '@angular/core';
import { injectApi } from '../../core/requests/api';
import { RecordList, injectRecordLists } from '../../core/requests/record-list';
import { Season } from '../team';

@Injectable({ providedIn: 'root' })
export class SeasonRepository {
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  of(token: string): RecordList<Season> {
    return this.lists(this.api`/api/v1/teams/${token}/seasons`);
  }
}
