/*
 * Lists the switches that a team can be offered, with the texts that describe them. One list holds
 * plain features; the other holds event settings, where an entry may also name the field of the
 * team's record that goes with it, as all but the weather do. Both are built by the same helper
 * and say what can be switched, not what is on: a team's own choices are in the features of its
 * file.
 */
import { TeamFeatures } from '../../src/app/team/features/team-features';
import type { Team, TeamFeature } from '../../src/app/team/team';

/**
 * The value is false in each description, whatever a team has chosen. The arguments are all
 * strings, so the compiler won't notice a title and a description that change places. The name is
 * the key that a team's own feature entries use as well, so it must match theirs exactly.
 */
const feature = (name: string, display_name: string, description: string, faq_link = ''): TeamFeature => ({
  name,
  value: false,
  display_name,
  description,
  faq_link,
});

/** What a team may switch on. */
export const availableFeatures: TeamFeature[] = [
  feature(TeamFeatures.STATS, 'Statistics', 'Record results and player statistics, and compare them by season.'),
  feature(TeamFeatures.SEASONS, 'Seasons', 'Look at attendance, statistics and duties one season at a time.'),
  feature(
    TeamFeatures.PAYMENTS,
    'Payments',
    'Collect fees by card, and keep track of cash and cheques.',
    'https://help.example.com/hc/en-us/articles/payments',
  ),
  feature(TeamFeatures.OBFUSCATE_MEMBER_INFO, 'Private Contact Details', 'Only managers see telephones and e-mails.'),
  feature(
    TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR,
    'Refreshments & Gear',
    'Decide who brings the oranges, the jerseys and the nets.',
    'https://help.example.com/hc/en-us/articles/refreshments-and-gear',
  ),
  feature(
    TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT,
    'Auto Assignment',
    'Items are assigned to attending players by themselves.',
  ),
  feature(
    TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION,
    'Volunteers',
    'Players may choose what they would like to bring.',
  ),
  feature(TeamFeatures.EMAIL_TEAM, 'Email Team', 'Managers can write to everyone on the roster.'),
  feature(TeamFeatures.HTML_EMAIL, 'Designed Emails', 'Emails arrive with your team’s name and banner.'),
];

/** Event settings that are switched like features, with the field of the team's record that each one sets. */
export const eventDefaultFeatures: { feature: TeamFeature; field?: keyof Team }[] = [
  { feature: feature(TeamFeatures.WEATHER, 'Weather', 'Events show the forecast for their place and time.') },
  {
    feature: feature(
      'feature.event.attendance_change_notifications',
      'Attendance Changes',
      'Managers hear when someone changes their answer shortly before an event.',
    ),
    field: 'are_attendance_change_notifications_enabled',
  },
  {
    feature: feature('feature.event.open', 'Open Events', 'People outside the team can find new events and join.'),
    field: 'events_are_open',
  },
  {
    feature: feature('feature.event.position_count', 'Position Counts', 'Each position has its own number of players.'),
    field: 'position_count_enabled',
  },
];
