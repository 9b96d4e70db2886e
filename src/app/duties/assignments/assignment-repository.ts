import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { RecordList } from '../../core/requests/record-list';
import { Repository } from '../../core/requests/repository';

/** One item that one member brings to one event. */
export interface DutyAssignment {
  id: number;
  attendance_id: number;
  team_refreshments_gear_item_id: number | string;
  team_refreshments_gear_item_name?: string | null;
  membership_name?: string | null;
  /** 1 brought, 2 forgot, as a number or its digit; none until a manager has said which. */
  status?: number | string | null;
}

@Injectable({ providedIn: 'root' })
export class AssignmentRepository extends Repository {
  ofAttendance(token: string, event: number, attendance: number): RecordList<DutyAssignment> {
    return new RecordList(
      this.server,
      this.api`/api/v1/teams/${token}/events/${event}/attendances/${attendance}/refreshments_and_gear_assignments`,
    );
  }

  getByEvent(token: string, event: number): Observable<DutyAssignment[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/events/${event}/refreshments_and_gear_assignments`).list();
  }
}
