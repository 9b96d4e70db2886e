import { inject } from '@angular/core';
import { AttendanceStore } from '../../attendance/attendance-store';
import { read } from '../../core/loading/read';
import { TeamStore } from '../../team/team-store';

export type TabAttendances = ReturnType<typeof readAttendances>;

/** An event's answers and the person's own are two reads: if one fails, the other can still be shown. */
export function readAttendances(eventId: () => number | undefined) {
  const store = inject(AttendanceStore);
  const { token } = inject(TeamStore);
  return {
    ofEvent: read({ params: eventId, stream: ({ params: id }) => store.ofEvent(token, id), defaultValue: [] }),
    own: read({ params: eventId, stream: ({ params: id }) => store.own(token, id), defaultValue: [] }),
  };
}
