import { Ng2StateDeclaration } from '@uirouter/angular';
import { chatStates } from './chat/states';
import { dashboardStates } from './dashboard/states';
import { discoveryStates } from './discovery/states';
import { dutyStates } from './duties/states';
import { identityStates } from './identity/states';
import { leagueStates } from './leagues/states';
import { eventContentStates, libraryStates } from './library/states';
import { paymentStates } from './payments/states';
import { registrationStates } from './registration/states';
import { rosterStates } from './roster/states';
import { scheduleStates } from './schedule/states';
import { shellStates } from './shell/states';
import { statsStates } from './stats/states';
import { teamStates } from './team/states';
import { userStates } from './user/states';

/** Every state of the application; each folder declares its own part. */
export const stateTree: Ng2StateDeclaration[] = [
  ...shellStates,
  ...identityStates,
  ...registrationStates,
  ...userStates,
  ...chatStates,
  ...teamStates,
  ...dashboardStates,
  ...rosterStates,
  ...scheduleStates,
  ...eventContentStates,
  ...paymentStates,
  ...dutyStates,
  ...statsStates,
  ...leagueStates,
  ...discoveryStates,
  ...libraryStates,
];
