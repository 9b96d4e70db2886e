import type { PendingMembership } from '../../src/app/discovery/team-application-repository';
import { Area } from '../area';
import { applicationRoutes } from './applications';
import { addApplications } from './example';
import { ownApplicationRoutes } from './own-applications';

declare module '../club' {
  interface TeamFile {
    applications: PendingMembership[];
  }
}

export const discoveryArea: Area = {
  teamData: () => ({ applications: [] }),
  routes: [applicationRoutes, ownApplicationRoutes],
  examples: [addApplications],
};
