/*
 * Adds the schedule's routes to the service, one group after the other. Fastify refuses a method
 * and path that are registered twice, so a new group must bring paths of its own.
 */
import { Service } from '../service';
import { eventActivityRoutes } from './activity';
import { calendarFeedRoutes } from './calendar-feed';
import { eventRoutes } from './events';
import { invitationRoutes } from './invitations';
import { openEventRoutes } from './open-events';
import { ownEventRoutes } from './own-events';
import { postEventReportRoutes } from './post-event-report';

export function scheduleRoutes(service: Service): void {
  for (const routes of [
    calendarFeedRoutes,
    eventActivityRoutes,
    eventRoutes,
    invitationRoutes,
    openEventRoutes,
    ownEventRoutes,
    postEventReportRoutes,
  ]) {
    routes(service);
  }
}
