/*
 * Joins the routes and example of duties into one `Area`, and adds three fields to the files of
 * teams.
 */
import type { Duty } from '../../src/app/team/duty-repository';
import { Area } from '../area';
import { assignmentRoutes } from './assignment-routes';
import { Assignment, DutySettings } from './assignments';
import { dutyRoutes } from './duties';
import { addDuties } from './example';

declare module '../club' {
  interface TeamFile {
    duties: Duty[];
    /** The settings by the duties' ids. */
    dutySettings: Map<number, DutySettings>;
    dutyAssignments: Assignment[];
  }
}

export const dutiesArea: Area = {
  // Makes new containers at each call, so that no two teams share duties, settings or assignments.
  teamData: () => ({ duties: [], dutySettings: new Map(), dutyAssignments: [] }),
  routes: [dutyRoutes, assignmentRoutes],
  examples: [addDuties],
};
