import type { Attendance } from '../../src/app/attendance/attendance';
import { Area } from '../area';
import { attendanceRoutes } from './attendances';
import { addAnswers, inviteToNextEvent } from './example';

declare module '../club' {
  interface TeamFile {
    /** What members answered for events, by the ids of both: "12 104". */
    answers: Map<string, Pick<Attendance, 'id' | 'status'>>;
  }
}

export const attendanceArea: Area = {
  teamData: () => ({ answers: new Map() }),
  routes: [attendanceRoutes],
  examples: [addAnswers, inviteToNextEvent],
};
