/*
 * Adds the attendance events to the application's event map, which ties each name to the type of
 * what is announced.
 */
import { Attendance } from './attendance';

declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.attendance.updated': Attendance;
    'qz.attendance.positionAssigned': Attendance;
    /** One member was invited or nudged. */
    'qz.attendance.inviteSent': void;
    'qz.attendance.teamRefreshmentsAndGear.assigned': Attendance;
    'qz.attendance.teamRefreshmentsAndGear.unassigned': Attendance;
  }
}
