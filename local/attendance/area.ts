import type { Attendance } from '../../src/app/attendance/attendance';
import { Area } from '../area';
import { attendanceRoutes } from './attendances';
import { addAnswers, addPastInvitations, inviteToNextEvent } from './example';

declare module '../club' {
  interface TeamFile {
    /** What members answered for events, by the ids of both: "12 104". */
    answers: Map<string, Pick<Attendance, 'status' | 'position_name'>>;
    /** The names of those who were sent an event's invitation for a member, by the same ids. */
    invitedUsers: Map<string, string[]>;
    /** Members of the example's teams who gave no answer for a past event get one. */
    hasExampleAnswers: boolean;
  }
}

export const attendanceArea: Area = {
  teamData: () => ({ answers: new Map(), invitedUsers: new Map(), hasExampleAnswers: false }),
  routes: [attendanceRoutes],
  examples: [addAnswers, addPastInvitations, inviteToNextEvent],
};
