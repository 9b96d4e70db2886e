/*
 * Checks the next-event and previous-event tabs as managers and players see them. `open` shows a
 * tab with an event, or with null or `undefined` in its place, and the tests then answer or refuse
 * the tab's requests one at a time. What is compared is the visible text and links, so the tests
 * also fix their wording and order.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { allSent, answer, refuse } from '../../../../testing/network';
import { provideService } from '../../../../testing/providers';
import { show, textOf, textsOf } from '../../../../testing/screen';
import { OpenTeam, provideTeam } from '../../../../testing/team';
import { TeamDashboardNextEvent } from './next-event';
import { TeamDashboardPreviousEvent } from './previous-event';

const EVENT = 'teams/herons/events/5';
/**
 * Five past midnight in UTC is 7:05 PM the day before in EST, so the expected text says Saturday
 * the 19th. The long team name is there to be shortened.
 */
const game = {
  id: 5,
  title: 'Game',
  start_time: '2026-12-20T00:05:00Z',
  team: { name: 'The Harbour Herons of Toronto' },
};

/**
 * The event goes in as an input; `as` decides whether the person is a manager or a player of the
 * team.
 */
function open(tab: Type<unknown>, event: unknown, as: OpenTeam['as']): void {
  TestBed.configureTestingModule({
    providers: [provideService(), provideTeam({ as }), provideUIRouter({ deferInitialRender: true })],
  });
  show(tab, { event, activeTeamMemberships: [] });
}

// Null stands for no event and `undefined` for one that could not be loaded. In neither case may
// the tab send a request, as there is no event id to ask with.
it.each([
  [TeamDashboardNextEvent, null, 'manager', ['You have no upcoming events.', 'Create a new event!']],
  [TeamDashboardNextEvent, null, 'player', ['You have no upcoming events.']],
  [TeamDashboardNextEvent, undefined, 'manager', ['The event could not be loaded. Try again']],
  [TeamDashboardPreviousEvent, null, 'manager', ['No Previous Event']],
  [TeamDashboardPreviousEvent, undefined, 'manager', ['The event could not be loaded. Try again']],
] as const)('without an event asks for nothing: %#', (tab, event, as, texts) => {
  open(tab, event, as);
  expect(textsOf('p, a')).toEqual(texts);
  expect(allSent()).toEqual([]);
});

it.each([
  ['manager', ['Game', 'Add Event Location', 'Add Event Description']],
  ['player', ['Game']],
] as const)('shows a %s the next event, and nobody twice', (as, links) => {
  open(TeamDashboardNextEvent, game, as);
  // The index serves as the member id, so Pat is 0 and Kim is 1. An id of 0 has to work like any
  // other.
  const [pat, kim] = ['Pat', 'Kim'].map((member_name, member_id) => ({ event_id: 5, member_id, member_name }));
  answer(`GET /api/v3/${EVENT}/attendances`, [{ ...pat, status: 'in' }]);
  // The RSVP part has to wait for the person's own attendances, which are answered only after this
  // check. Pat is in both answers yet must be listed once, while Kim is added from the second.
  expect(textOf()).not.toContain('RSVP');
  answer(
    `GET /api/v3/${EVENT}/attendances/self`,
    [pat, kim].map((own) => ({ ...own, status: 'in' })),
  );
  expect(textOf()).toContain('Sat Dec 19th, 7:05 PM EST');
  expect(textsOf('a')).toEqual(links);
  expect(textsOf('qz-attendance-toggle p')).toEqual(['Pat', 'Kim']);
  expect(textsOf('qz-event-attendance-preview li > span')).toEqual(['Pat', 'Kim']);
});

it('shows what there is of a report, and says what could not be loaded', () => {
  open(TeamDashboardPreviousEvent, game, 'manager');
  // An empty score reads 'N/A'. Both stars claim second place, and the later one, Kim, is shown,
  // with the first and third places left at 'N/A'. The team's name is cut after 20 characters.
  answer(`GET ${EVENT}/score`, { your_score: '3', their_score: '', outcome: 'Win' });
  answer(
    `GET ${EVENT}/stars`,
    ['Pat', 'Kim'].map((member_name) => ({ star_type: 'second.star', member_name })),
  );
  // One refused part must not take the score and the stars with it.
  refuse(`GET ${EVENT}/summary`);
  expect(textsOf('.score, ol li')).toEqual(['The Harbour Herons o... 3 W', 'Opponent N/A', 'N/A', 'Kim', 'N/A']);
  expect(textOf()).toContain('The summary could not be loaded.');
  expect(textsOf('a')).toEqual(['Game']);
});

it.each([
  ['manager', ['Add Event Score', 'Add Event Stars', 'Add Post Event Summary']],
  ['player', ['No Results!', 'No Stars!', 'No Post Event Summary']],
] as const)('shows a %s that no report is written yet', (as, texts) => {
  open(TeamDashboardPreviousEvent, game, as);
  // A 404 for the score means that none is written yet, not that loading failed. The empty list
  // and the empty object count the same way for stars and summary.
  refuse(`GET ${EVENT}/score`, 404);
  answer(`GET ${EVENT}/stars`, []);
  answer(`GET ${EVENT}/summary`, {});
  expect(textsOf('section > qz-loading')).toEqual(texts);
});
