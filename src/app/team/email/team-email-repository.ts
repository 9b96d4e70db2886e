import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../core/requests/api';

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
export class TeamEmailRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  send(token: string, email: TeamEmail): Observable<unknown> {
    return this.http.post(this.api`/api/v1/teams/${token}/email`, email);
  }

  recent(token: string): Observable<SentTeamEmail[]> {
    return this.http.get<SentTeamEmail[]>(this.api`/api/v1/teams/${token}/recentTeamEmailActivityLogEntries`);
  }
}
