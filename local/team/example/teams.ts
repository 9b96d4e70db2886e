/*
 * Builds the two example teams and adds them to the club. Each builder gives teamFile a record and
 * the parts of the file that differ from a new team's; the small helpers above them fill in
 * banners, profiles and positions. The Herons have the fuller file, with features, seasons, a
 * subscription and an email.
 */
import { readFileSync } from 'node:fs';
import { wireTime } from '../../../src/app/core/dates/dates';
import { DAY } from '../../../src/app/core/dates/durations';
import { TeamFeatures } from '../../../src/app/team/features/team-features';
import type { TeamProfile } from '../../../src/app/team/team';
import { Club, TeamFile } from '../../club';
import { contentSports } from '../../library/content-sports';
import { switchedOn, teamFile } from '../new-team';
import { seasonsAroundToday } from './seasons';

/**
 * Puts the drawing into the address itself, so no route has to serve it. The path is relative to
 * this module, not to the working directory, and a token without a drawing in banners makes the
 * read throw.
 */
function banner(token: string): string {
  const drawing = readFileSync(new URL(`banners/${token}.svg`, import.meta.url), 'base64');
  return `data:image/svg+xml;base64,${drawing}`;
}

/**
 * The given profile is spread last and wins over the defaults: Riverside passes its own id of 2,
 * while the Herons keep 1.
 */
function profileOf(name: string, profile: TeamProfile): TeamProfile {
  return { id: 1, version: 1, team_name: name, description: '', youth_age_group: null, ...profile };
}

/**
 * Ids count up from firstId, with the default position first: 11 and five names give 11 to 16.
 * Leave room between teams; Riverside starts at 21.
 */
function positions(firstId: number, ...names: string[]) {
  return ['Any Position', ...names].map((name, index) => ({
    id: firstId + index,
    name,
    min_players: null,
    max_players: null,
    is_default: index === 0,
  }));
}

/**
 * The seasons are made for the same time zone as the record's, so change both together.
 */
function herons(club: Club): TeamFile {
  const name = 'Harbour Herons';
  return teamFile(
    club,
    {
      id: 1,
      token: 'harbour-herons',
      name,
      country: 'Canada',
      city: 'Toronto',
      province: 'Ontario',
      time_zone: 'America/Toronto',
      organization_id: 2,
      activity: 'Ice Hockey',
      is_open: true,
      banner_file_path: banner('harbour-herons'),
    },
    {
      profile: profileOf(name, {
        activity: 'Ice Hockey',
        ability: 'Competitive',
        age_group: 'Adult',
        gender: 'Co-ed',
        description: 'Tuesday nights by the lake. Full gear, no slap shots.',
        post_code: 'M5J 2N8',
        lat: 43.6426,
        lng: -79.3871,
      }),
      features: switchedOn(
        TeamFeatures.STATS,
        TeamFeatures.SEASONS,
        TeamFeatures.PAYMENTS,
        TeamFeatures.EMAIL_TEAM,
        TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR,
        TeamFeatures.WEATHER,
      ),
      subscriptions: contentSports[0].trainora_divisions
        .filter(({ short_name }) => short_name === 'protips')
        .map((trainora_division) => ({ trainora_division, is_subscribed: true })),
      positions: positions(11, 'Goalie', 'Defence', 'Left Wing', 'Centre', 'Right Wing'),
      emails: [
        {
          subject: 'Ice time on Saturday',
          body: 'The rink opens half an hour late. Please come ready to skate.',
          name: 'Morgan Reyes',
          created_at: wireTime(new Date(Date.now() - 3 * DAY)),
        },
      ],
      seasons: seasonsAroundToday('America/Toronto'),
    },
  );
}

/**
 * Gives only a profile and positions; the rest stays as teamFile makes it.
 */
function riverside(club: Club): TeamFile {
  const name = 'Riverside United Under-12 Community Football Academy';
  return teamFile(
    club,
    {
      id: 2,
      token: 'riverside-united',
      name,
      country: 'Canada',
      city: 'Vancouver',
      province: 'British Columbia',
      time_zone: 'America/Vancouver',
      activity: 'Football ( Soccer )',
      banner_file_path: banner('riverside-united'),
    },
    {
      profile: profileOf(name, {
        id: 2,
        activity: 'Football ( Soccer )',
        ability: 'Recreational',
        age_group: 'Youth',
        youth_age_group: 'U-12',
        gender: 'Co-ed',
        post_code: '',
        lat: 49.2609,
        lng: -123.1139,
      }),
      positions: positions(21, 'Keeper', 'Defender', 'Midfielder', 'Forward'),
    },
  );
}

/**
 * The Herons must come first, because the example statistics take the first team of the club.
 */
export function addTeams(club: Club): void {
  club.teams.push(herons(club), riverside(club));
}
