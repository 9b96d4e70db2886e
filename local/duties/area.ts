import type { Duty } from '../../src/app/duties/duty-repository';
import { Area } from '../area';
import { DutySettings, dutyRoutes } from './duties';
import { addDuties } from './example';

declare module '../club' {
  interface TeamFile {
    duties: Duty[];
    /** By the duties' ids. */
    dutySettings: Map<number, DutySettings>;
  }
}

export const dutiesArea: Area = {
  teamData: () => ({ duties: [], dutySettings: new Map() }),
  routes: [dutyRoutes],
  examples: [addDuties],
};
