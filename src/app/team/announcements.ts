import { Team, TeamFeature } from './team';

declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    /** Carries the new team's token; undefined if no answer says whether there is one. */
    'qz.team.created': string | undefined;
    /** A team's record, or some of its fields, were stored. */
    'qz.team.updated': Pick<Team, 'token'> & Partial<Team>;
    /** Carries the team's token. */
    'qz.team.deleted': string;
    /** Names the team by its token. */
    'qz.feature.toggled': { team: string; feature: TeamFeature };
  }
}
