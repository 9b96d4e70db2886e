/*
 * Gathers the areas of the local service into one ordered list. An area can bring starting data,
 * routes, examples, settings and links, and it is the examples that depend on what earlier areas
 * have added.
 */
import { adminArea } from './admin/area';
import { Area } from './area';
import { attendanceArea } from './attendance/area';
import { chatArea } from './chat/area';
import { discoveryArea } from './discovery/area';
import { dutiesArea } from './duties/area';
import { identityArea } from './identity/area';
import { leaguesArea } from './leagues/area';
import { libraryArea } from './library/area';
import { paymentsArea } from './payments/area';
import { phoneArea } from './phone/area';
import { picturesArea } from './pictures/area';
import { placesArea } from './places/area';
import { promotionsArea } from './promotions/area';
import { reportsArea } from './reports/area';
import { rosterArea } from './roster/area';
import { scheduleArea } from './schedule/area';
import { importArea } from './schedule/import/area';
import { statsArea } from './stats/area';
import { teamArea } from './team/area';
import { weatherArea } from './weather/area';

/**
 * For example, the examples of `attendanceArea` go through the events and players of the first
 * team, so `rosterArea` and `scheduleArea` have to come before it.
 */
export const areas: Area[] = [
  // In this order, since each of these builds on the one before, and all others build on them.
  identityArea,
  teamArea,
  rosterArea,
  scheduleArea,
  // One a line, by name.
  adminArea,
  attendanceArea,
  chatArea,
  discoveryArea,
  dutiesArea,
  importArea,
  leaguesArea,
  libraryArea,
  paymentsArea,
  phoneArea,
  picturesArea,
  placesArea,
  promotionsArea,
  reportsArea,
  statsArea,
  weatherArea,
];
