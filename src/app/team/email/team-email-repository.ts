/*
 * Sends an email to a team and reads the recent ones, both by the team's token. A send reports
 * only that it is done, so whoever shows the list has to call recent() again afterwards.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';

export interface TeamEmail {
  subject: string;
  body: string;
}

export interface SentTeamEmail extends TeamEmail {
  /** Who sent it. */
  name: string;
  created_at: string;
}

@Injectable({ providedIn: 'root' })
export class TeamEmailRepository extends Repository {
  send(token: string, email: TeamEmail): Observable<void> {
    return this.server.post(this.api`/api/v1/teams/${token}/email`, email).done();
  }

  recent(token: string): Observable<SentTeamEmail[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/recentTeamEmailActivityLogEntries`).list();
  }
}
