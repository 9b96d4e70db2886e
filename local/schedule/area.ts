/*
 * Describes the schedule to the rest of the program as one area: the data it adds to a team, its
 * routes and its example data.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import { Area } from '../area';
import { eventActivityRoutes } from './activity';
import { calendarFeedRoutes } from './calendar-feed';
import { EventFile } from './event-file';
import { eventRoutes } from './events';
import { addEventLife } from './example/event-life';
import { addBusyWeeks, addEvents } from './example/events';
import { invitationRoutes } from './invitations';
import { openEventRoutes } from './open-events';
import { ownEventRoutes } from './own-events';
import { postEventReportRoutes } from './post-event-report';

/**
 * This extends the TeamFile type only; the values themselves come from teamData below, so the two
 * must name the same fields.
 */
declare module '../club' {
  interface TeamFile {
    events: TeamEvent[];
    /** By the events' ids. */
    eventFiles: Map<number, EventFile>;
  }
}

export const scheduleArea: Area = {
  // Each call makes a new list and map, which keeps teams from sharing events.
  teamData: () => ({ events: [], eventFiles: new Map() }),
  routes: [
    calendarFeedRoutes,
    eventActivityRoutes,
    eventRoutes,
    invitationRoutes,
    openEventRoutes,
    ownEventRoutes,
    postEventReportRoutes,
  ],
  examples: [addEvents, addEventLife, addBusyWeeks],
};
