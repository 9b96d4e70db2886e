import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../core/requests/repository';

/** What a person who wants to join an open team tells its managers. */
export interface TeamApplication {
  name: string;
  email: string;
  /** The chosen position's record as JSON text. */
  position?: string;
  player_group?: string;
  message?: string;
  has_accepted_user_agreement?: boolean;
}

/** An application that a manager still has to answer. */
export interface PendingMembership {
  id: number;
  name: string;
  /** 0 while it waits for an answer. */
  state: number;
  status: number;
  /** What the applicant wrote to the managers. */
  message?: string | null;
  position?: string | null;
  user: { id: number; email: string; jersey?: string | null };
  /** The primary position has priority 0. */
  positions?: { name: string; priority: number }[];
}

@Injectable({ providedIn: 'root' })
export class TeamApplicationRepository extends Repository {
  apply(token: string, application: TeamApplication): Observable<void> {
    return this.server.post(this.api`/api/v1/teams/${token}/applications`, application).done();
  }

  applyAnonymously(token: string, application: TeamApplication): Observable<void> {
    return this.server.post(this.api`/api/v1/teams/${token}/applications/anonymous`, application).done();
  }

  pending(token: string): Observable<PendingMembership[]> {
    return this.server.request('QUERY', this.api`/api/v1/team/${token}/pendingmemberships`).list();
  }
}
