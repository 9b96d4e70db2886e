/*
 * Tests the home page's card through what it shows and which requests it sends. `open` renders it
 * with made-up events, and the tests then press its buttons, answer or refuse requests, or hand it
 * a new list. They cover the time and place texts, the reading of answers, and which event stays
 * in view.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, show, textOf, textsOf } from '../../../testing/screen';
import { UpcomingEvent } from '../user-event-repository';
import { UserUpcomingEventsCardPreview } from './upcoming-events-card-preview';

/**
 * The start is March 6 in UTC but 7:30 PM on March 5 in Toronto, so a text made in the wrong zone
 * fails the test.
 */
const anEvent = (id: number, fields: Partial<UpcomingEvent> = {}): UpcomingEvent => ({
  id,
  team_token: 'herons',
  team_name: 'Herons',
  title: `Game ${id}`,
  start_time: '2024-03-06T00:30:00Z',
  end_time: '2024-03-06T02:00:00Z',
  location_timezone: 'America/Toronto',
  has_minimum_players: true,
  ...fields,
});
const own = (id: number) => `GET /api/v3/teams/herons/events/${id}/attendances/self`;
const answers = () => textOf(document.querySelector('qz-event-answers'));

function open(...upcomingEvents: UpcomingEvent[]) {
  TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter({ deferInitialRender: true })] });
  return show(UserUpcomingEventsCardPreview, { upcomingEvents });
}

// In turn: a name without an address, an end at midnight and so on the next day, and an event
// without a zone, where only the hyphen is left of the time.
it.each<[Partial<UpcomingEvent>, string[]]>([
  [{ location_name: 'Rink' }, ['Tue Mar 5th @ 7:30 PM - 9:00 PM', 'Event location not provided']],
  [
    { end_time: '2024-03-06T05:00:00Z', location_name: 'Rink', location_address: '1 Quay' },
    ['Tue Mar 5th @ 7:30 PM - Wed Mar 6th @ 12:00 AM', 'Rink - 1 Quay'],
  ],
  [{ location_timezone: '', location_address: '1 Quay' }, ['-', '1 Quay']],
])('tells when and where %o is', (fields, lines) => {
  open(anEvent(1, fields));
  expect(textsOf('qz-event-brief p')).toEqual(lines);
});

it('asks once for the answers of each event that it shows, and again only after a failure', () => {
  open(anEvent(1, { has_minimum_players: false }), anEvent(2));
  // Left open on purpose, so that this answer arrives while the other event is in view.
  const late = sent(own(1));
  press('Next Event');
  refuse(own(2));
  answer(late, [
    { event_id: 1, member_id: 5, member_name: 'Pat', status: 'no response' },
    { event_id: 1, member_id: 6, member_name: 'Kim', status: 'out' },
  ]);
  // The late answer belongs to the first event and must not replace the second one's failure.
  expect(answers()).toBe('Your answer could not be loaded. Try again');
  // The second event is the last, so "Next Event" is gone and the focus has moved to "Previous
  // Event".
  expect(textsOf('nav > *')).toEqual(['Previous Event', 'All Events']);
  expect(textOf(document.activeElement)).toBe('Previous Event');

  press('Previous Event');
  expect(textsOf('qz-answer-line > p')).toEqual(['Pat, are you in? We need more players.', 'Kim is out!']);
  // Going back shows the answers that were kept, without another request.
  expect(allSent()).toEqual([]);

  // The failed event comes into view again, which alone is enough to ask again.
  press('Next Event');
  expect(answers()).toBe('');
  answer(own(2), []);
  expect(answers()).toBe('Coaches do not require an attendance.');
});

it('keeps its event in view when the list is read anew, and goes on to the next once that is over', () => {
  const events = [1, 2, 3, 4].map((id) => anEvent(id));
  const { componentRef } = open(...events);
  press('Next Event');
  // The steps build on each other. Game 2 is found in the first list. The second lacks it, so Game
  // 3 follows. In the full list Game 3 is found again, at index 2.
  const shown = [events.slice(1), events.slice(2), events].map((upcomingEvents) => {
    componentRef.setInput('upcomingEvents', upcomingEvents);
    TestBed.tick();
    return textOf(document.querySelector('h3'));
  });
  expect(shown).toEqual(['Game 2', 'Game 3', 'Game 3']);
});
