import { Injectable, inject } from '@angular/core';
import { injectApi } from '../../core/requests/api';
import { RecordList } from '../../core/requests/record-list';
import { Server } from '../../core/requests/server';
import { Position } from '../team';

@Injectable({ providedIn: 'root' })
export class PositionRepository {
  private readonly api = injectApi();
  private readonly server = inject(Server);

  of(token: string): RecordList<Position> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/positions`);
  }
}
