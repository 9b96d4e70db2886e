/*
 * Joins the team part of the service together: the fields it adds to each team's file, their
 * starting values, its routes and its example teams.
 */
import type { SentTeamEmail } from '../../src/app/team/email/team-email-repository';
import { TeamFeatures } from '../../src/app/team/features/team-features';
import type { EventDefaults, Position, Season, Subscription, TeamFeature, TeamProfile } from '../../src/app/team/team';
import { Area } from '../area';
import { teamBannerRoutes } from './banner';
import { addPersonWithManyTeams } from './example/many-teams';
import { addTeams } from './example/teams';
import { messageRoutes } from './messages';
import { switchedOn, usualEventDefaults } from './new-team';
import { positionAndSeasonRoutes } from './positions-and-seasons';
import { teamRecordRoutes } from './records';
import { teamSettingRoutes } from './settings';

/**
 * Merges these fields into the TeamFile of the club module, so other code sees them as its own. A
 * field added here needs a starting value in teamData.
 */
declare module '../club' {
  interface TeamFile {
    profile: TeamProfile;
    features: TeamFeature[];
    eventDefaults: EventDefaults;
    subscriptions: Subscription[];
    positions: Position[];
    seasons: Season[];
    emails: SentTeamEmail[];
  }
}

export const teamArea: Area = {
  // Team 3 gets the default position with id 300. The event defaults are copied because saving
  // them changes the object in place.
  teamData: ({ id }) => ({
    profile: {},
    features: switchedOn(TeamFeatures.EMAIL_TEAM, TeamFeatures.WEATHER),
    eventDefaults: { ...usualEventDefaults },
    subscriptions: [],
    positions: [{ id: id * 100, name: 'Any Position', min_players: null, max_players: null, is_default: true }],
    seasons: [],
    emails: [],
  }),
  routes: [messageRoutes, positionAndSeasonRoutes, teamBannerRoutes, teamRecordRoutes, teamSettingRoutes],
  examples: [addTeams, addPersonWithManyTeams],
};
