import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { EventRepository } from '../../team/events/event-repository';
import { UserEventRepository } from '../user-event-repository';
import { CalendarEvent, shownRange, toCalendarEvent } from './calendar-event';

@Injectable({ providedIn: 'root' })
export class UserCalendarRepository {
  private readonly ofPerson = inject(UserEventRepository);
  private readonly ofTeam = inject(EventRepository);

  /** The events that the grid shows for a day's month: those of one team, or of all the person's teams. */
  eventsOfMonth(day: Date, teamToken?: string): Observable<CalendarEvent[]> {
    const events = teamToken
      ? this.ofTeam.getEventsByDateRange(teamToken, ...shownRange(day))
      : this.ofPerson.userEventsByDateRange(...shownRange(day));
    return events.pipe(map((all) => all.filter(Boolean).map((event) => toCalendarEvent(event))));
  }
}
