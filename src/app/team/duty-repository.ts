import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { IntervalUnit } from '../core/dates/interval-choices';
import { RecordList } from '../core/requests/record-list';
import { Repository } from '../core/requests/repository';
import { SingleRecord } from '../core/requests/single-record';
import { inSeason } from './seasons/in-season';
import { PlayerGroup } from './team';

/** Refreshments or gear that members bring to the team's events. */
export interface Duty {
  id: number;
  name: string;
  description: string;
  is_player_selection_enabled?: boolean;
  max_player_selections?: number;
}

/** How the service assigns the duty by itself. */
export interface AutoAssignment {
  is_enabled: boolean;
  /** A number that was typed or chosen is sent as a text. */
  max_assignments?: number | string;
  assignment_interval?: number | string | null;
  assignment_interval_units?: IntervalUnit;
  player_groups?: PlayerGroup[] | null;
  season_id?: number | string | null;
  /** Absent while nothing is stored. */
  created_at?: string;
}

/** Whether members may volunteer for the duty. */
export interface PlayerSelection {
  is_enabled: boolean;
  max_selections?: number | string;
  /** Absent while nothing is stored. */
  created_at?: string;
}

export interface AssignmentCount {
  membership_name: string;
  brought_count?: number | string | null;
  forgot_count?: number | string | null;
}

@Injectable({ providedIn: 'root' })
export class DutyRepository extends Repository {
  of(token: string): RecordList<Duty> {
    return new RecordList(this.server, this.api`/api/v1/teams/${token}/refreshments_and_gear`);
  }

  assignmentCounts(token: string, duty: number, season: number | undefined): Observable<AssignmentCount[]> {
    const counts = this.api`/api/v1/teams/${token}/refreshments_and_gear/${duty}/assignment-counts`;
    return this.server.get(inSeason(counts, season)).list();
  }

  autoAssignment(token: string, duty: number): SingleRecord<AutoAssignment> {
    return new SingleRecord(
      this.server,
      this.api`/api/v1/teams/${token}/refreshments_and_gear/${duty}/auto-assignment-configuration`,
    );
  }

  playerSelection(token: string, duty: number): SingleRecord<PlayerSelection> {
    return new SingleRecord(
      this.server,
      this.api`/api/v1/teams/${token}/refreshments_and_gear/${duty}/player-selection-configuration`,
    );
  }
}
