import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { unixTime } from '../core/dates/unix-time';
import { Repository } from '../core/requests/repository';
import { TeamEvent } from '../team/events/event';

/** A coming event of any of the person's teams, as lists show it. */
export interface UpcomingEvent {
  id: number;
  team_token: string;
  team_name: string;
  title: string;
  start_time: string;
  end_time: string;
  location_timezone: string;
  location_name?: string;
  location_address?: string;
  /** Enough players have said that they come. */
  has_minimum_players: boolean;
}

/** The events of all the signed-in person's teams. */
@Injectable({ providedIn: 'root' })
export class UserEventRepository extends Repository {
  /** The next events come first. Pages count from 1, and the last one is shorter than `page_size`. */
  upcomingEvents(page_number: number, page_size: number): Observable<UpcomingEvent[]> {
    const params = { page_number, page_size };
    return this.server.get(this.api`/api/v1/identity/self/events/upcoming`, { params }).list();
  }

  userEventsByDateRange(start: Date, end: Date): Observable<TeamEvent[]> {
    const params = { startDate: unixTime(start), endDate: unixTime(end) };
    return this.server.get(this.api`/api/v1/identity/self/events`, { params }).list();
  }
}
