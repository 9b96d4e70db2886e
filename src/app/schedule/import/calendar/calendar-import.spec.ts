/*
 * Tests the calendar import against a faked network and faked services. `fetched` builds the
 * importer and answers its first feed, and each test goes on from that loaded list. `answer` and
 * `refuse` settle a request by its name, while `allSent` gives those still waiting, so an empty
 * list means that nothing more went out.
 */
import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StateService, UIRouterGlobals } from '@uirouter/angular';
import { allSent, answer, refuse } from '../../../../testing/network';
import { provideService } from '../../../../testing/providers';
import { provideTeam } from '../../../../testing/team';
import { Analytics } from '../../../core/analytics/analytics';
import { ToastService } from '../../../core/toasts/toast-service';
import { CalendarImport } from './calendar-import';
import { readCalendarTime } from './web-cal-import-event';

const game = {
  uid: 'a',
  title: 'Game',
  date: '2031-05-12',
  start_time: '2031-05-12T22:00:00Z',
  end_time: '2031-05-12T23:30:00Z',
};
/**
 * Has a path after the host, so that the check of the analytics can show that the path is left
 * out.
 */
const FEED = 'webcal://cal.test/secret';
const ADD = 'POST teams/herons/events/import/add';

function fetched(time_zone: string, events: object[]) {
  const [go, record, toast] = [vi.fn(), vi.fn(), vi.fn()];
  const importer = document.createElement('div');
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideTeam({ team: { time_zone } }),
      CalendarImport,
      { provide: ElementRef, useValue: new ElementRef(importer) },
      { provide: StateService, useValue: { go } },
      { provide: UIRouterGlobals, useValue: {} },
      { provide: Analytics, useValue: { record } },
      { provide: ToastService, useValue: { toast } },
    ],
  });
  const calendar = TestBed.inject(CalendarImport);
  // Asks for a feed as the page would, and returns the name of the request for `answer` or
  // `refuse`. Without the tick the request wouldn't have gone out yet.
  const leave = (feed: string) => {
    calendar.webcalUrl.set(feed);
    calendar.getEventsFromUrl();
    TestBed.tick();
    return `GET team/herons/events/import/webcal?webcal=${feed}`;
  };
  answer(leave(FEED), events);
  return { calendar, importer, leave, go, record, toast };
}

describe('a calendar import', () => {
  // Otherwise the time zone set in one test would stay for the next.
  afterEach(() => vi.unstubAllEnvs());

  // In May, Toronto is four hours behind UTC, so 22:00 becomes 18:00 with -04:00, which is the
  // same moment. For an empty or unknown zone the text stays as the feed had it.
  it.each([
    ['America/Toronto', '2031-05-12T18:00:00-04:00'],
    ['UTC', '2031-05-12T22:00:00+00:00'],
    ['', game.start_time],
    ['Mars/Olympus', game.start_time],
  ])('sends the times of a team in "%s" as %s', (zone, start_time) => {
    const { calendar } = fetched(zone, [game]);
    calendar.importEvents();
    expect(answer(ADD, {})).toMatchObject([{ uid: 'a', date: game.date, start_time }]);
  });

  it.each(['date', 'start_time', 'end_time'])('sends nothing while the %s of an event cannot be read', (time) => {
    // Spoils one field of the second event, and the first, which is complete, must wait as well.
    const { calendar } = fetched('', [game, { ...game, [time]: 'half past seven' }]);
    calendar.importEvents();
    expect(allSent()).toEqual([]);
    expect(calendar.failure()?.lines).toEqual(['Please input the required fields of all events.']);
  });

  it("takes a bare day for the device's own", () => {
    vi.stubEnv('TZ', 'America/Toronto');
    // Months count from 0, so 4 is May. Read as UTC, the text would mean 8 PM on May 11 in
    // Toronto.
    expect(readCalendarTime('2031-05-12')).toEqual(new Date(2031, 4, 12));
  });

  it('moves on when only the removed events are refused, and imports once', () => {
    const { calendar, go, record, toast } = fetched('', [game, { ...game, uid: 'b' }]);
    calendar.remove(calendar.rows.value()[0]);
    calendar.importEvents();
    expect(answer(ADD, {})).toEqual([{ ...game, uid: 'b' }]);
    refuse('POST teams/herons/removed_webcal_events');
    // The first import is over, so this second call must send nothing and show no further toast.
    calendar.importEvents();

    expect(allSent()).toEqual([]);
    expect(toast.mock.calls).toEqual([[expect.stringContaining('may come back')], ['1 event was added.']]);
    expect(go.mock.calls).toEqual([['team.events']]);
    expect(record.mock.calls[0][1]).toEqual({
      url: 'webcal://cal.test',
      'team token': 'herons',
      'number of events imported': 1,
    });
  });

  it('leaves the page to someone who has gone to another importer', () => {
    const { calendar, importer, go, toast } = fetched('', [game]);
    calendar.importEvents();
    // Hiding the host element is how the importer learns that the user has moved on. The answer
    // arrives after that, so it still has to clear the list and the address.
    importer.hidden = true;
    answer(ADD, {});
    expect(toast.mock.calls).toEqual([['1 event was added.']]);
    expect(go).not.toHaveBeenCalled();
    expect([calendar.loading(), calendar.rows.value(), calendar.webcalUrl()]).toEqual([false, [], '']);
  });

  it('reads a feed again only when that failed, and forgets what was removed from the one before', () => {
    const { calendar, leave } = fetched('', [game]);
    calendar.remove(calendar.rows.value()[0]);
    // This address is loaded already, so no request may follow.
    leave(FEED);
    expect(allSent()).toEqual([]);
    refuse(leave('webcal://cal.test/next'));
    // The same address as the refused one, and this time it is asked for again.
    answer(leave('webcal://cal.test/next'), [game]);
    calendar.importEvents();
    answer(ADD, {});
    // A request for removed events would show up here if the one removed from the first feed were
    // still remembered.
    expect(allSent()).toEqual([]);
  });

  it('reads an address that was typed since, instead of importing the events of the one before', () => {
    const { calendar, go } = fetched('', [game]);
    // Changes the address without loading it, so `importEvents` has to notice the difference
    // itself.
    calendar.webcalUrl.set('webcal://cal.test/next');
    calendar.importEvents();
    TestBed.tick();
    expect(allSent()).toEqual(['GET team/herons/events/import/webcal?webcal=webcal://cal.test/next']);
    expect(go).not.toHaveBeenCalled();
  });

  it('keeps its list when a file is too large', () => {
    const { calendar } = fetched('', [game]);
    // The stub has a size and no content, so the refusal has to come before the file is read.
    calendar.getEventsFromFile({ size: 4_000_001 } as File);
    expect(calendar.failure()?.lines[0]).toContain('too large');
    expect(calendar.rows.value()).toHaveLength(1);
  });
});
