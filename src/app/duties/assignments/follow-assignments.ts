import { Attendance } from '../../attendance/attendance';
import { listenTo } from '../../core/events/application-events';
import { Progress } from '../../core/loading/read';

export function listenToAssignments(listener: (attendance: Attendance) => void): void {
  listenTo('qz.attendance.teamRefreshmentsAndGear.assigned', listener);
  listenTo('qz.attendance.teamRefreshmentsAndGear.unassigned', listener);
}

/** Reads assignments again when they or an answer change: the service assigns items to those who are in. */
export function followAssignments(read: Progress, eventId: () => number): void {
  listenToAssignments(() => read.reload());
  listenTo('qz.attendance.updated', ({ event_id }) => {
    if (Number(event_id) === eventId()) read.reload();
  });
}
