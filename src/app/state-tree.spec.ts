/*
 * Checks the application's real state tree without making a move. The first test takes a table of
 * addresses in both directions: an address must find its state, and a link to that state with the
 * parameters found must give the same address again. The second asks `canEnter` about names and
 * parameters.
 */
import { TestBed } from '@angular/core/testing';
import { StateRule, UIRouter, provideUIRouter } from '@uirouter/angular';
import { canEnter } from './core/navigation/can-enter';
import { stateTree } from './state-tree';

describe('The state tree', () => {
  // Called inside each test, since the test bed is reset between them. `deferIntercept` keeps the
  // router from opening the address of the test's own page.
  const router = () => {
    TestBed.configureTestingModule({ providers: [provideUIRouter({ states: stateTree, deferIntercept: true })] });
    return TestBed.inject(UIRouter);
  };

  it('gives each address its state', () => {
    const { urlService, stateService } = router();
    // `undefined` marks addresses that no state may claim, such as an event with the number `12x`.
    // Names and addresses need not resemble each other: `/chat` belongs to `user.vivev`, and
    // `/vivev` to `user.chat`. Where patterns could overlap, the table fixes the winner:
    // `/teams/t/events/new` is the form and not an event called "new".
    const addresses = {
      '/': 'splash',
      '/vade/abc?pl=xyz': 'vade',
      '/login': 'login',
      '/register?email=ann': 'register',
      '/oauth/authorize?client_id=x': 'oauth_authorize',
      '/home': 'user.home',
      '/home/upcoming-events': 'user.home.upcomingEvents',
      '/calendar': 'user.calendar',
      '/identity/': 'user.profile',
      '/identity/notifications/settings/?mailstop=yes': 'user.notifications',
      '/identity/password/change?useCode=yes': 'user.changePassword',
      '/new-team': 'user.createTeam',
      '/chat?channelId=5': 'user.vivev',
      '/vivev': 'user.chat',
      '/fees': 'user.fees',
      '/teams/t': 'team.dashboard',
      '/teams/t/edit': 'team.edit',
      '/teams/t/players': 'team.players',
      '/teams/t/positions': 'team.positions',
      '/teams/t/seasons': 'team.seasons',
      '/teams/t/email': 'team.email',
      '/teams/t/payments': 'team.payments',
      '/teams/t/refreshments-and-gear': 'team.refreshmentsAndGear',
      '/teams/t/stats': 'team.stats.statTotals',
      '/teams/t/stats/team-stats': 'team.stats.teamStats',
      '/teams/t/stats/team-categories': 'team.stats.teamStatCategories',
      '/teams/t/stats/player-stats': 'team.stats.membershipStats',
      '/teams/t/stats/player-categories': 'team.stats.membershipStatCategories',
      '/teams/t/events': 'team.events',
      '/teams/t/events/new': 'team.events.new',
      '/teams/t/events/import': 'team.events.import',
      '/teams/t/events/12?m=5&u=9&resp=in': 'team.events.show',
      '/teams/t/events/12/edit': 'team.events.edit',
      '/teams/t/events/12/print': 'team.events.print',
      '/teams/t/events/12/open': 'eventsopen',
      '/teams/t/open': 'openteam',
      '/league-application': 'leagueAdminApplication',
      '/leagues/l': 'league.dashboard',
      '/leagues/l/upload-schedule': 'league.uploadSchedule',
      '/leagues/l/schedules/spring': 'schedule.dashboard',
      '/discovery/home': 'discovery',
      '/vantreo': 'trainora.home',
      '/trainora': 'trainoraLegacyHome',
      '/trainora/library/hockey?x=trainora': 'trainoraLegacyPath',
      '/vantreo/library/hockey': 'library',
      '/vantreo/library/hockey/media/drills/': 'mediaLibrary.mediaItems',
      '/vantreo/library/hockey/media/drills/passing': 'mediaLibrary.mediaItems',
      '/vantreo/library/hockey/media/drills/passing/7': 'mediaLibrary.mediaItems.details',
      '/vantreo/library/hockey/practice-plans/': 'practicePlanLibrary.practicePlans',
      '/vantreo/library/hockey/practice-plans/u9/7': 'practicePlanLibrary.practicePlans.details',
      '/teams/': undefined,
      '/teams/t/events/12x': undefined,
      '/teams/t/nothing': undefined,
      '/nowhere': undefined,
    };
    const found = Object.keys(addresses).map((address) => {
      // A path alone can't be parsed, so it gets a host that plays no further part.
      // `/vade/abc?pl=xyz` gives the path `/vade/abc` and the search `{ pl: 'xyz' }`.
      const url = new URL(address, 'http://localhost');
      const match = urlService.match({ path: url.pathname, search: Object.fromEntries(url.searchParams) });
      // Only the rules of states have a `state`. Without a match this is `undefined`, which is
      // what the table expects of `/nowhere`.
      const state = (match?.rule as StateRule | undefined)?.state;
      // Links lead to the same address again; only nothing links to the old ones.
      if (state && state.name !== 'trainoraLegacyPath')
        expect(stateService.href(state.name, match?.match)).toBe(address);
      return [address, state?.name];
    });
    // Compares the whole table at once, so that wrong states show up together and not one per run.
    expect(Object.fromEntries(found)).toEqual(addresses);
  });

  // A link is turned down for a missing `team_token`, an `eventId` that doesn't fit, an abstract
  // state or an unknown name. A parameter that the state doesn't know does no harm.
  it.each([
    ['team.players', { team_token: 't' }, true],
    ['team.players', {}, false],
    ['team.events.show', { team_token: 't', eventId: 'new' }, false],
    ['team', { team_token: 't' }, false],
    ['user.home', { unknown: 'x' }, true],
    ['nowhere', {}, false],
  ])('lets a link lead to "%s" with %o: %s', (name, params, expected) => {
    expect(canEnter(router().stateService, name, params)).toBe(expected);
  });
});
