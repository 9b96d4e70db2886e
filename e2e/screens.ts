/*
 * Lists the app's screens as data: for each state an address, the roles that see something
 * different there, and the presses that lead to it where the address is not enough. Nothing is
 * opened here; a Step is a function that finds its control once it is given a page. Addresses are
 * built from the club of the running service, so a list fits the service it was made from, as its
 * events stood at the time of the call.
 */
import { Locator, Page } from '@playwright/test';
import type { Running } from '../local/server';
import { addressOf, nextGame } from './support/event-page';

/**
 * A visitor has no address to sign in with, hence undefined. Role takes its names from these keys.
 */
export const people = { manager: 'morgan@example.com', player: 'sam@example.com', visitor: undefined };
export type Role = keyof typeof people;

/**
 * Being constant, these words are also the keys of the record that screensOf returns, so an area
 * without a list does not compile.
 */
export const areas = ['person', 'team', 'schedule', 'everything else'] as const;

/** What to press next: the first that is visible. With `text`, that is typed there. */
export type Step = ((page: Page) => Locator) & { text?: string };

export interface Screen {
  state: string;
  address: string;
  /** The roles that see something different there. */
  roles: Role[];
  /** What to press after opening the address, for a state that has no address of its own. */
  steps: Step[];
}

/** These states only frame others or redirect to them. */
export const statesWithoutScreen = [
  ...['user', 'team', 'team.stats', 'league', 'schedule', 'trainora', 'trainoraPlaylist'],
  ...['vade', 'logout', 'onboarding', 'onboarding.step-1', 'registrationComplete', 'verification'],
  ...['trainoraLegacyHome', 'trainoraLegacyPath', 'library', 'mediaLibrary', 'practicePlanLibrary'],
];

/**
 * Takes the roles first and the screen after, so that a row below tells its roles by the function
 * it calls: members('user.home', '/home') gives the roles manager and player, and no steps.
 */
const seenBy =
  (...roles: Role[]) =>
  (state: string, address: string, ...steps: Step[]): Screen => ({ state, address, roles, steps });
const [manager, members, visitor] = [seenBy('manager'), seenBy('manager', 'player'), seenBy('visitor')];
const [player, outsiders] = [seenBy('player'), seenBy('player', 'visitor')];

/**
 * Looks only inside the element given as within, which keeps out controls of the same name
 * elsewhere. With a pattern for a name, exact has no effect: /^Stat/ also finds longer names.
 */
export const named =
  (role: Parameters<Page['getByRole']>[0], name: string | RegExp, within = 'body'): Step =>
  (page) =>
    page.locator(within).getByRole(role, { name, exact: true });
/**
 * The item can be pressed only once the menu is open, hence two steps in this order.
 */
export const action = (name: string): Step[] => [named('button', 'Event Actions'), named('menuitem', name)];

const tool = (name: RegExp) => named('link', name, 'qz-tools-bar');
const attached = (page: Page) => page.locator('qz-event-trainora-content');
const panel = (page: Page) => page.getByRole('dialog', { name: 'Beside the page' });
const attach = named('button', 'Attach Training Content');
/**
 * Opens the panel, chooses the kind of content, then presses the first visible radio button. The
 * screens with details add offer as a fourth step, which needs the list that these three lead to.
 */
const offered = (name: string): Step[] => [
  attach,
  (page) => panel(page).getByRole('button', { name }),
  (page) => panel(page).getByRole('radio'),
];
const offer: Step = (page) => panel(page).getByRole('listitem').getByRole('button');
/**
 * Counts from 0, and negative numbers from the end: play(-1) presses the button of the last item.
 */
const play = (place: number) => (page: Page) => attached(page).getByRole('listitem').nth(place).getByRole('button');

/** Every screen of the state tree, as the example club fills it, by area. */
export function screensOf({ address, service }: Running): Record<(typeof areas)[number], Screen[]> {
  const [herons] = service.club.teams;
  const team = `/teams/${herons.team.token}`;
  const game = addressOf(herons, nextGame(herons));
  // The first event in the team's list has to be one that is over, since its address serves for
  // the report after an event.
  const played = addressOf(herons, herons.events[0]);
  // The last key among the plans. Its event needs a media item first and a practice plan last, as
  // play(0) and play(-1) open them. Without any plans the address would end in 'undefined'.
  const practice = `${team}/events/${[...herons.eventPlans.keys()].at(-1)}`;
  const league = '/leagues/lakeshore-league';
  const hockey = '/vantreo/library/hockey';
  // Ends at redirect_uri=, so the address added below becomes its value. That one is encoded
  // there, to stay a single parameter whatever it contains.
  const asking = 'client_id=Rink%20Calendar&response_type=code&scope=user&state=1&redirect_uri=';
  return {
    person: [
      visitor('splash', '/'),
      visitor('login', '/login'),
      visitor('register', '/register'),
      members('user.home', '/home'),
      members('user.home.upcomingEvents', '/home/upcoming-events'),
      members('user.calendar', '/calendar'),
      manager('user.vivev', '/chat'),
      player('user.chat', '/vivev?channelId=1'),
      members('user.fees', '/fees'),
      manager('user.createTeam', '/new-team'),
      members('user.profile', '/identity/'),
      members('user.notifications', '/identity/notifications/settings/'),
      manager('user.changePassword', '/identity/password/change'),
      outsiders(
        'oauth_authorize',
        `/oauth/authorize?${asking}${encodeURIComponent(`${address}/local/outside-client`)}`,
      ),
    ],
    team: [
      members('team.dashboard', team),
      manager('team.edit', `${team}/edit`),
      members('team.players', `${team}/players`),
      members('team.players.stats', `${team}/players`, tool(/^Stat/)),
      manager('team.players.attendances', `${team}/players`, tool(/Attendances/)),
      manager('team.players.notes', `${team}/players`, tool(/Notes/)),
      manager('team.positions', `${team}/positions`),
      manager('team.seasons', `${team}/seasons`),
      manager('team.email', `${team}/email`),
      manager('team.payments', `${team}/payments`),
      members('team.refreshmentsAndGear', `${team}/refreshments-and-gear`),
      members('team.stats.statTotals', `${team}/stats`),
      manager('team.stats.teamStats', `${team}/stats/team-stats`),
      manager('team.stats.membershipStats', `${team}/stats/player-stats`),
      manager('team.stats.teamStatCategories', `${team}/stats/team-categories`),
      manager('team.stats.membershipStatCategories', `${team}/stats/player-categories`),
    ],
    schedule: [
      members('team.events', `${team}/events`),
      manager('team.events.new', `${team}/events/new`),
      manager('team.events.import', `${team}/events/import`),
      members('team.events.show', game),
      manager('team.events.show.messageAttendees', game, ...action('Send a message to roster')),
      members('team.events.show.postEventReport', played),
      manager('team.events.edit', `${game}/edit`),
      manager('team.events.print', `${game}/print`),
      outsiders('eventsopen', `${game}/open`),
      manager('attachTrainoraContent', game, attach),
      manager('attachTrainoraContent.media', game, ...offered('Animated Drills')),
      manager('attachTrainoraContent.media.details', game, ...offered('Animated Drills'), offer),
      manager('attachTrainoraContent.practicePlans', game, ...offered('Practice Plans')),
      manager('attachTrainoraContent.practicePlans.details', game, ...offered('Practice Plans'), offer),
      player('trainoraPlaylist.mediaItem', practice, play(0)),
      player('trainoraPlaylist.practicePlan', practice, play(-1)),
    ],
    'everything else': [
      player('leagueAdminApplication', '/league-application'),
      manager('league.dashboard', league),
      manager('league.uploadSchedule', `${league}/upload-schedule`),
      manager('schedule.dashboard', `${league}/schedules/regular-season`),
      outsiders('discovery', '/discovery/home'),
      outsiders('openteam', `${team}/open`),
      outsiders('trainora.home', '/vantreo'),
      outsiders('mediaLibrary.mediaItems', `${hockey}/media/animated-drills/passing`),
      outsiders('mediaLibrary.mediaItems.details', `${hockey}/media/animated-drills/passing/give-go`),
      outsiders('practicePlanLibrary.practicePlans', `${hockey}/practice-plans/atom`),
      outsiders('practicePlanLibrary.practicePlans.details', `${hockey}/practice-plans/atom/atom-1`),
    ],
  };
}
