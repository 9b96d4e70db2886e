/*
 * Reports attendance answers and position changes to analytics. For an answer, the router state
 * picks the pair of event names and the status picks one of the two. Each report passes through
 * `record`, which adds the facts about event, member and team; extra properties are spread last
 * and would win over a shared one of the same name.
 */
import { Injectable, inject } from '@angular/core';
import { Analytics, Properties } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { MembershipStatuses } from '../../team/members/membership-statuses';
import { Attendance, AttendanceStatuses } from '../attendance';

interface Naming {
  in: string;
  out: string;
  more?: Properties;
}

const checks = { in: AnalyticsEvents.checkIn, out: AnalyticsEvents.checkOut };

/** The names of the analytics events differ by the state on whose page the answer was given. */
const namings: Record<string, Naming | undefined> = {
  'user.home': { in: AnalyticsEvents.userClickedToCheckInToEvent, out: AnalyticsEvents.userClickedToCheckOutOfEvent },
  'team.events': { in: AnalyticsEvents.eventsCheckIn, out: AnalyticsEvents.eventsCheckOut },
  'team.dashboard': { ...checks, more: { 'dashboard v2': true } },
};

@Injectable({ providedIn: 'root' })
export class AttendanceAnalyticsService {
  private readonly analytics = inject(Analytics);

  recordToggleResponse(attendance: Attendance, state = ''): void {
    // A state without an entry, such as `team.events.show`, or no state gets the general names
    // with `v2`.
    const naming = namings[state] ?? { ...checks, more: { v2: true } };
    // Any status but IN is recorded as out, so the record must already carry the new answer.
    this.record(attendance.status === AttendanceStatuses.IN ? naming.in : naming.out, attendance, naming.more);
  }

  recordFailedResponse(attendance: Attendance): void {
    this.record(AnalyticsEvents.attendanceResponseFailed, attendance, { v2: true, 'failed status': attendance.status });
  }

  recordPositionChange(attendance: Attendance): void {
    const more = { 'event position': attendance.position_name, v2: true };
    this.record(AnalyticsEvents.managerSelectPosition, attendance, more);
  }

  private record(event: string, attendance: Attendance, more?: Properties): void {
    // The member's status is sent by name, 2 as 'Spare' for example. `NaN` keeps a missing status
    // from being looked up as a real number.
    this.analytics.record(event, {
      'event id': attendance.event_id,
      'membership id': attendance.member_id,
      'membership name': attendance.member_name || 'N/A',
      'membership status': MembershipStatuses[attendance.member_status ?? NaN],
      'membership type': attendance.member_type,
      'team token': attendance.team_token,
      ...more,
    });
  }
}
