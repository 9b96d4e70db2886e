/*
 * Tests the feed through its rendered screen, against a stubbed chat database and answers given by
 * hand to the service's requests. `open` builds the stub and hands its controls to each test:
 * subjects that push a new link or message list, the set of armed writes, and the writes still
 * waiting to be settled. After pushing something, a test has to tick before it looks at the
 * screen.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Observable, of } from 'rxjs';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { OpenTeam, provideTeam } from '../../../testing/team';
import { Analytics } from '../../core/analytics/analytics';
import { ApplicationEvents } from '../../core/events/application-events';
import { UserChannel, Vivev } from '../chat-records';
import { ChatDatabase } from '../connection/chat-database';
import { FirebaseConnection } from '../connection/firebase-connection';
import { ActivityLog } from './activity-log';

const EVENT = 'GET teams/herons/events/5';
/** The database's clock is an hour ahead. */
const OFFSET = 3_600_000;

const at = (minute: number) => Date.UTC(2020, 0, 1, 12, minute);
const created_at = (minute: number) => new Date(at(minute)).toISOString();
/**
 * Stored by the database's clock: minute 2 is written as 13:02 and has to show as 12:02, or it
 * would sort wrongly among the activities.
 */
const vivev = (minute: number): Vivev => ({
  key: `k${minute}`,
  channel_id: '1',
  user_id: '7',
  created_on: at(minute) + OFFSET,
  message: `Said ${minute}`,
});

function open(as: OpenTeam['as'], messages: Vivev[] = []) {
  const link = new BehaviorSubject<UserChannel | null>({ joined_on: 1 });
  const list = new BehaviorSubject(messages);
  const values: Record<string, Observable<unknown>> = {
    '.info/connected': new BehaviorSubject(true),
    '.info/serverTimeOffset': of(OFFSET),
    'users/7': of({ name: 'Pat' }),
    'users_channels/7/1': link,
  };
  const armed = new Set<string>();
  // Each `set` waits here until a test calls its entry: without an argument the write succeeds,
  // with an error it is refused.
  const unconfirmed: ((refusal?: Error) => void)[] = [];
  const ref: Partial<ChatDatabase> = {
    uid: '7',
    value: <T>(path: string) => values[path] as Observable<T>,
    // Ignores the path and the query, so neither the limit nor the joining time is applied. Tests
    // pass lists that are already cut to size.
    list: () => list as Observable<unknown> as Observable<never>,
    // The same key as that of `vivev(1)`, so a sent message is found in the list and its stored
    // time can be reported.
    newKey: () => 'k1',
    set: () => new Promise((resolve, reject) => unconfirmed.push((refusal) => (refusal ? reject(refusal) : resolve()))),
    arm: async (path) => void armed.add(path),
    disarm: async (path) => void armed.delete(path),
  };
  const record = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideTeam({ as }),
      { provide: Analytics, useValue: { record } },
      {
        provide: FirebaseConnection,
        useValue: {
          getRootRef: signal(ref),
          signedIn: async () => ref,
          failure: signal(null),
          isUnreachable: signal(false),
        },
      },
    ],
  });
  return { screen: show(ActivityLog, { eventId: 5 }), link, list, armed, unconfirmed, record };
}

const headings = () => textsOf('qz-chat-row strong');

describe('the activity feed', () => {
  afterEach(() => vi.useRealTimers());

  it("merges an event's sources by time, tells what failed, and reads only its activity again", () => {
    open('manager', [vivev(2)]);
    const entry = { content: 'Kim is in', event_title: 'A title of 26 characters..', created_at: created_at(3) };
    answer(`${EVENT}/activityLog`, [entry]);
    answer(`${EVENT}/comments`, [{ value: 'Late', created_at: created_at(1), member: { player_name: 'Lee' } }]);
    refuse(`${EVENT}/changelogs`, 404, 'Not there.');
    expect(headings()).toEqual(['Lee', 'Pat', 'A title of 26 characters....']);
    expect(textsOf('.failures li')).toEqual(['Not there.', '404']);

    // The entry without a time counts as time 0 and moves to the top. The second answer has no
    // entries, so the feed must keep what the first one brought.
    for (const refreshed of [[{ content: 'We won', created_at: null }], {}]) {
      TestBed.inject(ApplicationEvents).announce('qz.event.scoreUpdated');
      TestBed.tick();
      answer(`${EVENT}/activityLog`, refreshed);
      expect(headings()).toEqual(['Vantreo Zave', 'Lee', 'Pat']);
    }
    // Comments and changelogs must not have been asked for again.
    expect(allSent()).toEqual([]);
  });

  it('keeps a message that newer ones pushed out, but not one that was refused', () => {
    const thirty = (from: number) => Array.from({ length: 30 }, (_, index) => vivev(from + index));
    const { list } = open('player', thirty(1));
    // From 1–30 the window moves to 2–31 and 3–32, then back to 2–31 as if message 32 had been
    // refused. Message 1 stays because it was pushed out at the old end, and 32 goes, which leaves
    // 31.
    for (const from of [2, 3, 2]) {
      list.next(thirty(from));
      // The kept list is computed only when it is read, so without a tick for each step the lists
      // in between would be skipped.
      TestBed.tick();
    }
    const said = textsOf('qz-vivev-row p');
    expect([said.length, said.at(0), said.at(-1)]).toEqual([31, 'Said 1', 'Said 31']);
  });

  it('has screen readers tell only of what has come since it was opened', () => {
    // Only the date is faked; timers keep running.
    vi.useFakeTimers({ toFake: ['Date'], now: at(5) });
    const { list } = open('player', [vivev(4)]);
    // Message times are limited to now. If the clock stayed at 12:05, the message of 12:06 would
    // be set to 12:05 and not count as newer than the opening.
    vi.setSystemTime(at(7));
    list.next([vivev(4), vivev(6)]);
    TestBed.tick();
    expect(textsOf('[role=log] div:not([aria-live=off]) > qz-vivev-row p')).toEqual(['Said 6']);
  });

  it('sends a text once, leaves what was typed meanwhile, and puts a refused one before that', async () => {
    const { unconfirmed, record } = open('player', [vivev(1)]);
    fill('Your vivev', ' <b>Hi</b> ');
    press('Send');
    // The first press has emptied the field, so the second finds nothing to send.
    press('Send');
    expect(field('Your vivev').value).toBe('');
    fill('Your vivev', 'And');
    await vi.waitFor(() => expect(unconfirmed).toHaveLength(1));
    unconfirmed[0]();
    // Lets the rest of the sending run, which records the analytics event after the write is
    // confirmed.
    await new Promise((resolve) => setTimeout(resolve));

    expect(field('Your vivev').value).toBe('And');
    expect(record).toHaveBeenCalledExactlyOnceWith('Vivev: User sent Message', {
      message: 'Hi',
      'created on': '2020-01-01T13:01:00Z',
      'channel id': 1,
      'event id': 5,
    });

    press('Send');
    fill('Your vivev', 'so on');
    // Three writes by now: the first message, its index entry, and the second message. A refused
    // message gets no index entry, so the next two sends bring the count to five.
    await vi.waitFor(() => expect(unconfirmed).toHaveLength(3));
    unconfirmed[2](new Error('permission_denied'));
    await vi.waitFor(() => expect(field('Your vivev').value).toBe('And so on'));

    press('Send');
    fill('Your vivev', 'Or');
    press('Send');
    fill('Your vivev', 'not');
    await vi.waitFor(() => expect(unconfirmed).toHaveLength(5));
    for (const refuse of unconfirmed.slice(3)) refuse(new Error('permission_denied'));
    await vi.waitFor(() => expect(field('Your vivev').value).toBe('And so on Or not'));
  });

  it('has messages, a field and an armed write only while there is a link, and the feed itself', () => {
    const { screen, link, armed } = open('player', [vivev(1)]);
    expect([...armed]).toEqual(['users_channels/7/1/lastseen']);
    // Losing the link ends the stay in the channel, which disarms the write, and takes away the
    // messages and the field.
    link.next(null);
    TestBed.tick();
    expect([textOf(), armed.size]).toEqual(['Activity', 0]);

    link.next({ joined_on: 2 });
    TestBed.tick();
    expect(armed.size).toBe(1);
    screen.destroy();
    expect(armed.size).toBe(0);
  });
});
