/*
 * Reads a team's log entries from three addresses of the service, one for each method, and yields
 * them as lists; two of them pass a limit on as a query parameter.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../core/requests/repository';

/**
 * An entry may lack `type` and `event_title`, so code that shows it must manage with the content
 * and the time.
 */
export interface ActivityLogEntry {
  type?: string;
  content: string;
  event_title?: string;
  created_at: string;
}

/** What happened in a team, for its activity feed. */
@Injectable({ providedIn: 'root' })
export class ActivityLogRepository extends Repository {
  getChangeLog(token: string): Observable<ActivityLogEntry[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/changeLog`).listOrEmpty();
  }

  getActivityLog(token: string, limit: number): Observable<ActivityLogEntry[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/activityLog`, { params: { limit } }).listOrEmpty();
  }

  getRecentEventsActivityLog(token: string, limit: number): Observable<ActivityLogEntry[]> {
    const address = this.api`/api/v1/teams/${token}/recentEventsActivityLog`;
    return this.server.get(address, { params: { limit } }).listOrEmpty();
  }
}
