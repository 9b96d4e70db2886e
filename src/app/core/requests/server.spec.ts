/*
 * Runs `Server`, and the repositories and services that send through it, against Angular's fake
 * backend, which holds a request until the test answers it. A test subscribes first, because that
 * sends the request, then takes the request with `sent` and answers it or looks at its options.
 * The first tests are about which answers count as a success, the last ones about requests that
 * may outlive the page.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { provideService } from '../../../testing/providers';
import { EventRepository } from '../../team/events/event-repository';
import { EventService } from '../../team/events/event-service';
import { Membership } from '../../team/members/membership';
import { MembershipRepository } from '../../team/members/membership-repository';
import { EventDefaults } from '../../team/team';
import { TeamRepository } from '../../team/team-repository';
import { Server } from './server';

const FAILS = 'fails';
/**
 * Unless a test names another type, this arrives labelled as JSON, so only its text shows that it
 * is a web page.
 */
const PAGE = '\n<!doctype html><title>Hotel network</title>';

const server = () => TestBed.inject(Server);
const members = () => TestBed.inject(MembershipRepository);
/**
 * Fails unless exactly one request is open. A request that was taken here no longer counts as
 * open, even if it has no answer yet, so sending and taking must alternate.
 */
const sent = () => TestBed.inject(HttpTestingController).expectOne(() => true);

function outcome(request: Observable<unknown>, body: string, type = 'application/json'): unknown {
  // Stays if the request ends without a value or an error, which differs from `undefined`, the
  // value that `done` gives.
  let heard: unknown = 'nothing';
  request.subscribe({ next: (value) => (heard = value), error: () => (heard = FAILS) });
  sent().flush(body, { headers: { 'Content-Type': type } });
  return heard;
}

describe('Server', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideService() }));

  // The outcomes stand in the order of `kinds` below: record, recordOrEmpty, recordIfAny, list,
  // listOrEmpty, done. So `{"ok":[]}` is no record, an empty record twice, an empty list twice,
  // and done.
  it.each([
    ['{"ok":{"id":1}}', [{ id: 1 }, { id: 1 }, { id: 1 }, FAILS, FAILS, undefined]],
    ['{"ok":[null,1]}', [FAILS, FAILS, {}, [1], [1], undefined]],
    ['{"ok":[]}', [FAILS, {}, {}, [], [], undefined]],
    ['{"ok":{}}', [FAILS, {}, {}, FAILS, [], undefined]],
    ['{"ok":null}', [FAILS, {}, {}, FAILS, [], undefined]],
    ['', [FAILS, {}, {}, FAILS, [], undefined]],
    ['{"ok":true}', [FAILS, FAILS, {}, FAILS, FAILS, undefined]],
    [PAGE, [FAILS, FAILS, FAILS, FAILS, FAILS, FAILS]],
  ])('accepts the answer %j only where it is expected', (body, outcomes) => {
    const reply = server().get('/thing');
    const records = [reply.record(), reply.recordOrEmpty(), reply.recordIfAny()];
    const kinds = [...records, reply.list(), reply.listOrEmpty(), reply.done()];
    // All six come from one reply, but each is subscribed to and answered in its turn, which sends
    // a request of its own.
    expect(kinds.map((kind) => outcome(kind, body))).toEqual(outcomes);
  });

  it.each<[string, () => Observable<unknown>]>([
    [
      'the registration for an event',
      () => TestBed.inject(EventService).registerForOpenEvent('herons', 12, { position_name: 'Goalie' }),
    ],
    ['the event defaults', () => TestBed.inject(TeamRepository).saveEventDefaults('herons', {} as EventDefaults)],
  ])('accepts any answer except a web page for %s', (_, send) => {
    expect([outcome(send(), '{"ok":true}'), outcome(send(), PAGE)]).toEqual([{}, FAILS]);
  });

  it.each<[string, () => Observable<unknown>]>([
    ['score', () => TestBed.inject(EventService).getScore('herons', 12)],
    ['summary', () => TestBed.inject(EventService).getSummary('herons', 12)],
  ])('gives an empty %s if the service refuses because there is none yet', (_, read) => {
    for (const status of [400, 404]) {
      const heard: unknown[] = [];
      read().subscribe((record) => heard.push(record));
      sent().flush({ errors: [{ message: 'There is none.', property_path: 'id' }] }, { status, statusText: 'Refused' });
      // One empty record and nothing else: the refusal must not reach the caller as an error.
      expect(heard).toEqual([{}]);
    }
  });

  it.each<[string, () => Observable<unknown>]>([
    ['a deactivated member', () => members().save('herons', { id: 1, status: 0 } as Membership)],
    ['a new event', () => TestBed.inject(EventRepository).save('herons', { title: 'Game' }, { notifyTeam: false })],
    ['a new team', () => TestBed.inject(TeamRepository).save({ name: 'Herons' })],
  ])('accepts neither a web page nor an empty answer for %s', (_, save) => {
    // An empty record would look like a successful save here, so even `{"ok":null}` has to fail.
    const outcomes = [outcome(save(), PAGE, 'text/html'), outcome(save(), ''), outcome(save(), '{"ok":null}')];
    expect(outcomes).toEqual([FAILS, FAILS, FAILS]);
  });

  it.each<[string, () => Observable<unknown>]>([
    ['a nudge', () => TestBed.inject(EventService).nudge(12, 1)],
    ['a verification e-mail', () => members().verifyEmail('herons', 1)],
  ])('sends %s as a GET that runs to its end and uses no cache', (_, send) => {
    // Unsubscribing at once would cancel an ordinary request. This one must go on, as `cancelled`
    // shows.
    send().subscribe().unsubscribe();
    const { cancelled, request } = sent();
    expect([request.method, cancelled, request.keepalive, request.cache]).toEqual(['GET', false, true, 'no-store']);
  });

  // The euro sign takes three bytes in UTF-8, so 25,000 of them make 75,000 bytes. That is more
  // than the 64 KiB (65,536 bytes) that browsers allow for requests with `keepalive`.
  it.each<[string, string, unknown, boolean]>([
    ['a save', 'POST', { note: 'Hi' }, true],
    ['a deletion', 'DELETE', null, true],
    ['a read', 'GET', null, false],
    ['a read by another method', 'QUERY', null, false],
    ['an upload', 'POST', new FormData(), false],
    ['a body of few letters and many bytes', 'POST', { note: '€'.repeat(25_000) }, false],
  ])('knows whether %s may go on after the page has closed', (_, method, body, keepalive) => {
    server().request(method, '/thing', { body }).done().subscribe();
    expect(sent().request.keepalive).toBe(keepalive);
  });

  it('lets only as much go on after the page has closed as browsers allow', () => {
    const save = () => {
      server().post('/thing', 'x'.repeat(40_000)).done().subscribe();
      return sent();
    };
    // The first 40,000 bytes fit. With the second save it would be 80,000, so that one goes
    // without `keepalive`. The answer to the first makes room again for the third.
    const [first, second] = [save(), save()];
    first.flush('');
    expect([first, second, save()].map(({ request }) => request.keepalive)).toEqual([true, false, true]);
  });
});
