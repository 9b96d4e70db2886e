/*
 * Checks the method, address and body of the requests that events cause, against a fake network.
 * Each check passes a request to `sent`, which subscribes to it and gives back what went out. No
 * request is answered, so replies are not covered here.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { provideService } from '../../../testing/providers';
import { readDateTime } from '../../schedule/import/rows/row-times';
import { TeamEvent } from './event';
import { EventRepository, ImportedEvent } from './event-repository';
import { EventService } from './event-service';

/**
 * The start is 20:00 on 4 July in Toronto, which is why `date` is a day before the UTC text.
 */
const game: TeamEvent = {
  id: 12,
  title: 'Herons vs. Jets',
  start_time: '2026-07-05T00:00:00Z',
  end_time: '2026-07-05T01:30:00Z',
  date: '2026-07-04',
};

describe('the requests about events', () => {
  let network: HttpTestingController;
  let events: EventRepository;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideService()] });
    network = TestBed.inject(HttpTestingController);
    events = TestBed.inject(EventRepository);
  });

  // HttpClient sends only on subscription. `expectOne` fails unless exactly one request is waiting
  // and then takes it off the list, so one test can call this several times. The parameters stay
  // in the address, where the checks for `notifyTeam` need them.
  function sent(request: Observable<unknown>) {
    request.subscribe();
    const { method, urlWithParams, body } = network.expectOne(() => true).request;
    return [`${method} ${urlWithParams.replace('https://zave.test/api/v1/', '')}`, body as unknown];
  }

  it('save a record whole, but for the date that the service writes', () => {
    // Takes `date` out of the expected body; the `id` stays in it, although the address has it
    // too.
    const { date, ...record } = game;
    expect(sent(events.save('herons', game, { notifyTeam: true, propogateEventRepeatChanges: true }))).toEqual([
      'POST teams/herons/events/12',
      { ...record, notifyTeam: true, propogateEventRepeatChanges: true },
    ]);
    expect(sent(events.save('herons', { title: 'New' }, { notifyTeam: false }))).toEqual([
      'POST teams/herons/events',
      { title: 'New', notifyTeam: false },
    ]);
  });

  it('change a series only when that is asked for this time', () => {
    // Stands for an event that still holds the option of an earlier save. Unless `save` dropped
    // it, a change meant for one event would also reach the later ones of its series.
    const loaded = { ...game, propogateEventRepeatChanges: true };
    const [, body] = sent(events.save('herons', loaded, { notifyTeam: false }));
    expect(body).not.toHaveProperty('propogateEventRepeatChanges');
  });

  it('write the times of imported events in UTC', () => {
    const imported: ImportedEvent = {
      title: 'Game',
      start_time: readDateTime('2026/07/04', '8:00 PM', 'America/Toronto'),
      end_time: readDateTime('2026/07/04', '9:00 PM', 'America/Toronto'),
      event_location: {},
    };
    const [address, body] = sent(events.saveBatch('herons', [imported]));
    expect(address).toBe('POST teams/herons/events');
    // The body still holds Date objects, which become UTC texts only as JSON: 20:00 in Toronto,
    // four hours behind in July, is midnight UTC on the 5th.
    expect(JSON.stringify(body)).toContain('"start_time":"2026-07-05T00:00:00.000Z"');
  });

  it('delete, with notice only when asked for', () => {
    expect(sent(events.delete('herons', game))).toEqual(['DELETE teams/herons/events/12', null]);
    expect(sent(events.deleteAndNotify('herons', game))).toEqual([
      'DELETE teams/herons/events/12?notifyTeam=true',
      null,
    ]);
    expect(sent(events.deleteBatchEvents('herons', [12, 13]))).toEqual([
      'POST teams/herons/events/deleteBatch',
      { event_ids: [12, 13] },
    ]);
  });

  it('open an event for answers with a text', () => {
    expect(sent(TestBed.inject(EventService).setOpen('herons', 12, true))).toEqual([
      'POST teams/herons/events/12/rsvp',
      { open: 'true' },
    ]);
  });
});
