/*
 * Lists what analytics record about an application, under the names they use for it.
 */
import { Properties } from '../../core/analytics/analytics';
import { TeamApplication } from '../team-application-repository';

/**
 * Adds the event to the shared map, so its listeners receive a typed TeamApplication.
 */
declare module '../../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.team.application.complete': TeamApplication;
  }
}

/** What analytics are told of an application. */
export const applicantProperties = (application: TeamApplication): Properties => ({
  'applicant name': application.name,
  'applicant email': application.email,
  'applicant position': application.position,
  'applicant status': application.player_group,
  'applicant message': application.message,
});
