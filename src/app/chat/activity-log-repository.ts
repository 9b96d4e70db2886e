import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';

export interface ActivityLogEntry {
  type?: string;
  content: string;
  event_title?: string;
  created_at: string;
}

/** What happened in a team, for its activity feed. */
@Injectable({ providedIn: 'root' })
export class ActivityLogRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  getChangeLog(token: string): Observable<ActivityLogEntry[]> {
    return this.http.get<ActivityLogEntry[]>(this.api`/api/v1/teams/${token}/changeLog`);
  }

  getActivityLog(token: string, limit: number): Observable<ActivityLogEntry[]> {
    return this.http.get<ActivityLogEntry[]>(this.api`/api/v1/teams/${token}/activityLog`, { params: { limit } });
  }

  getRecentEventsActivityLog(token: string, limit: number): Observable<ActivityLogEntry[]> {
    const address = this.api`/api/v1/teams/${token}/recentEventsActivityLog`;
    return this.http.get<ActivityLogEntry[]>(address, { params: { limit } });
  }
}
