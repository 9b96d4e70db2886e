/*
 * Opens the two event tabs of the dashboard against a fake service and checks texts, links and
 * requests for managers and players. A case first starts the load that the route would do and
 * settles its two requests, then shows a tab and answers what that tab asks for: attendances for
 * the next event, a report for the previous one.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Transition, provideUIRouter } from '@uirouter/angular';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, show, textOf, textsOf } from '../../../testing/screen';
import { OpenTeam, provideTeam } from '../../../testing/team';
import { EventsAroundNow } from '../events-around-now';
import { TeamDashboardNextEvent } from './next-event';
import { TeamDashboardPreviousEvent } from './previous-event';

const EVENT = 'teams/herons/events/5';
const game = {
  id: 5,
  title: 'Game',
  start_time: '2026-12-20T00:05:00Z',
  team: { name: 'The Harbour Herons of Toronto' },
};

function startMove(as: OpenTeam['as'], arrived?: () => void): void {
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideTeam({ as }),
      provideUIRouter({ deferInitialRender: true }),
      EventsAroundNow,
      { provide: Transition, useValue: { params: () => ({ team_token: 'herons' }) } },
    ],
  });
  // The load emits once, when both reads have ended, and that is when `arrived` is called.
  TestBed.inject(EventsAroundNow).load().subscribe(arrived);
}

/** The service answers with the event, or refuses with a status. */
function open(tab: Type<unknown>, reply: object | number, as: OpenTeam['as']): void {
  // Both events get the same reply, so either tab can be shown afterwards.
  startMove(as);
  for (const request of ['GET teams/herons/nextEvent', 'GET teams/herons/previousEvent']) {
    if (typeof reply === 'number') refuse(request, reply);
    else answer(request, reply);
  }
  show(tab, { activeTeamMemberships: [] });
}

// Also runs after a failed test, so fake timers can't leak into the next one.
afterEach(() => vi.useRealTimers());

it('opens without an event that takes too long, and asks for that one again', () => {
  vi.useFakeTimers();
  const arrived = vi.fn();
  startMove('player', arrived);
  answer('GET teams/herons/previousEvent', game);
  // The request for the next event is still without an answer, and it holds up the load.
  expect(allSent()).toHaveLength(1);
  expect(arrived).not.toHaveBeenCalled();
  // After ten seconds the load goes on without the late event, and its tab offers another try.
  vi.advanceTimersByTime(10_000);
  expect(arrived).toHaveBeenCalledOnce();

  show(TeamDashboardNextEvent, { activeTeamMemberships: [] });
  press('Try again');
  expect(textOf()).toBe('Loading...');
  answer('GET teams/herons/nextEvent', game);
  expect(textsOf('h2')).toEqual(['Game']);
});

// A 404 means that the team has no such event, and a 500 that loading failed, which offers another
// try. Only a manager is invited to create an upcoming event.
it.each([
  [TeamDashboardNextEvent, 404, 'manager', ['You have no upcoming events.', 'Create a new event!']],
  [TeamDashboardNextEvent, 404, 'player', ['You have no upcoming events.']],
  [TeamDashboardNextEvent, 500, 'manager', ['The event could not be loaded. Try again']],
  [TeamDashboardPreviousEvent, 404, 'manager', ['No Previous Event']],
  [TeamDashboardPreviousEvent, 500, 'manager', ['The event could not be loaded. Try again']],
] as const)('without an event asks for nothing: %#', (tab, status, as, texts) => {
  open(tab, status, as);
  expect(textsOf('p, a')).toEqual(texts);
  expect(allSent()).toEqual([]);
});

// Requests for attendances and reports carry the event's id, so without one none may go out.
it.each([TeamDashboardNextEvent, TeamDashboardPreviousEvent])('shows an event without an id: %#', (tab) => {
  open(tab, { ...game, id: undefined }, 'player');
  expect(textsOf('h2')).toEqual(['Game']);
  expect(allSent()).toEqual([]);
});

it.each([
  ['manager', ['Game', 'Add Event Location', 'Add Event Description']],
  ['player', ['Game']],
] as const)('shows a %s the next event, and nobody twice', (as, links) => {
  open(TeamDashboardNextEvent, game, as);
  // The index becomes the member's id, so Pat has 0, which must count as an id like any other.
  const [pat, kim] = ['Pat', 'Kim'].map((member_name, member_id) => ({ event_id: 5, member_id, member_name }));
  answer(`GET /api/v3/${EVENT}/attendances`, [{ ...pat, status: 'in' }]);
  // The person's own attendances are still unanswered, so there is nothing to reply to yet.
  expect(textOf()).not.toContain('RSVP');
  // Pat is in both answers, but must get one face and one toggle.
  answer(
    `GET /api/v3/${EVENT}/attendances/self`,
    [pat, kim].map((own) => ({ ...own, status: 'in' })),
  );
  // Five past midnight UTC on the 20th is 7:05 PM on the 19th in Toronto's winter time, five hours
  // behind.
  expect(textOf()).toContain('Sat Dec 19th, 7:05 PM EST');
  expect(textsOf('a')).toEqual(links);
  expect(textsOf('qz-attendance-toggle p')).toEqual(['Pat', 'Kim']);
  expect(textsOf('qz-event-attendance-preview li > span')).toEqual(['Pat', 'Kim']);
});

it('shows what there is of a report, and says what could not be loaded', () => {
  open(TeamDashboardPreviousEvent, game, 'manager');
  answer(`GET ${EVENT}/score`, { your_score: '3', their_score: '', outcome: 'Win' });
  answer(
    `GET ${EVENT}/stars`,
    ['Pat', 'Kim'].map((member_name) => ({ star_type: 'second.star', member_name })),
  );
  refuse(`GET ${EVENT}/summary`);
  // The name is cut after 20 characters, and the empty score becomes N/A. Both stars are second
  // ones: the later, Kim, takes that place, and the first and third stay N/A.
  expect(textsOf('.score, ol li')).toEqual(['The Harbour Herons o... 3 W', 'Opponent N/A', 'N/A', 'Kim', 'N/A']);
  expect(textOf()).toContain('The summary could not be loaded.');
  // After a failed load nobody knows whether a summary exists, so the manager gets no link to add
  // one.
  expect(textsOf('a')).toEqual(['Game']);
});

it.each([
  ['manager', ['Add Event Score', 'Add Event Stars', 'Add Post Event Summary']],
  ['player', ['No Results!', 'No Stars!', 'No Post Event Summary']],
] as const)('shows a %s that no report is written yet', (as, texts) => {
  open(TeamDashboardPreviousEvent, game, as);
  // Each part has its own way to say that nothing is written: a 404 for the score, an empty list
  // for the stars and an empty object for the summary.
  refuse(`GET ${EVENT}/score`, 404);
  answer(`GET ${EVENT}/stars`, []);
  answer(`GET ${EVENT}/summary`, {});
  expect(textsOf('section > qz-loading')).toEqual(texts);
});
