/*
 * Tests the connection against a fake database that writes each call into `done`, so that the
 * order of steps can be compared as a list. Time is faked, token requests are answered by hand,
 * and writes stay open until `confirm` is called. That lets a test stop between two steps and have
 * a newer call overtake an older one. `connected` plays the part of the network.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Observable } from 'rxjs';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { CurrentUser } from '../../identity/current-user';
import { ChatDatabase, DATABASE_CLIENT } from './chat-database';
import { FirebaseConnection } from './firebase-connection';

const JWT = 'GET firebase/jwt';
/**
 * What one new connection sets off for person 7: the status is written as online, an older armed
 * write is cancelled, and a new one is armed. The order counts, as cancelling last would remove
 * the fresh one.
 */
const ONLINE = ['online users_status/7', 'disarm users_status/7', 'arm users_status/7'];

describe('FirebaseConnection', () => {
  let done: string[];
  let unconfirmed: (() => void)[];
  let connected: BehaviorSubject<boolean>;
  let connection: FirebaseConnection;

  const note = async (step: string) => void done.push(step);
  // Advancing by no time still lets waiting promises and timers that are due run.
  const settle = () => vi.advanceTimersByTimeAsync(0);

  /** It signs in whoever the token names, and confirms no `set` by itself. */
  async function open(url: string, uid: string): Promise<Partial<ChatDatabase>> {
    done.push(`open ${url}`);
    return {
      uid,
      // The same subject answers for whatever path is asked, which is enough because the
      // connection reads only `.info/connected`.
      value: <T>() => connected as Observable<unknown> as Observable<T>,
      set(path, value) {
        // Going offline writes the server time's placeholder, an object and so truthy; being
        // online writes null.
        done.push(`${(value as { lastOnline: unknown }).lastOnline ? 'gone' : 'online'} ${path}`);
        return new Promise((resolve) => unconfirmed.push(resolve));
      },
      arm: (path) => note(`arm ${path}`),
      disarm: (path) => note(`disarm ${path}`),
      goOnline: () => note('goOnline'),
      goOffline: () => note('goOffline'),
      close: () => note(`close ${uid}`),
    };
  }

  async function giveToken(token = '7', url = 'first'): Promise<void> {
    await settle();
    answer(JWT, { token, url });
    await settle();
  }

  // The promise of `connect` is not awaited, since it can't settle before the token is given.
  // Clearing `done` afterwards leaves a test with only its own steps.
  async function signIn(): Promise<void> {
    void connection.connect();
    await giveToken();
    done.length = 0;
  }

  async function confirm(): Promise<void> {
    // `splice` empties the list first, so a later call confirms only newer writes.
    for (const resolve of unconfirmed.splice(0)) resolve();
    await settle();
  }

  beforeEach(() => {
    vi.useFakeTimers();
    [done, unconfirmed, connected] = [[], [], new BehaviorSubject(true)];
    TestBed.configureTestingModule({
      providers: [provideService(), { provide: DATABASE_CLIENT, useValue: async () => open }],
    });
    // The user has to be there before the connection is created, because its constructor connects
    // at once for somebody signed in. Each test therefore starts with a sign-in under way.
    TestBed.inject(CurrentUser).replace({ id: 7, status: 1 });
    connection = TestBed.inject(FirebaseConnection);
  });
  afterEach(() => vi.useRealTimers());

  it('connects by itself for whoever is signed in when it is first needed', async () => {
    await giveToken();
    expect(connection.getRootRef()?.uid).toBe('7');
  });

  it('asks again after a failed token request, and is present with each connection', async () => {
    // This call joins the sign-in that the constructor began, so a single refusal ends both.
    const first = connection.connect();
    await settle();
    refuse(JWT);
    expect(await first).toBeUndefined();
    expect(connection.failure()).not.toBeNull();

    const both = Promise.all([connection.connect(), connection.login()]);
    await giveToken();
    expect(await both).toEqual(['7', '7']);
    expect(connection.failure()).toBeNull();
    connected.next(false);
    connected.next(true);
    expect(done).toEqual(['open first', ...ONLINE, ...ONLINE]);
  });

  it('counts as out of reach after a while without a connection, until it tries anew or has one', async () => {
    const isOutAfter = (time: number) => vi.advanceTimersByTimeAsync(time).then(connection.isUnreachable);
    connected.next(false);
    await signIn();
    // 7000 and 1000 add up to the 8000 milliseconds after which the database counts as out of
    // reach.
    expect([await isOutAfter(7000), await isOutAfter(1000)]).toEqual([false, true]);
    // Connecting anew starts the wait from zero. Only `goOnline` is noted, as presence is written
    // once there is a connection.
    void connection.connect();
    expect([done, await isOutAfter(0), await isOutAfter(8000)]).toEqual([['goOnline'], false, true]);
    connected.next(true);
    expect([await isOutAfter(0), await isOutAfter(8000)]).toEqual([false, false]);
  });

  it('drops a token that arrives after its person has gone, and asks for none for a visitor', async () => {
    void connection.connect();
    await settle();
    TestBed.inject(CurrentUser).unload();
    await giveToken();
    expect(await connection.connect()).toBeUndefined();
    expect([done, allSent(), connection.failure()]).toEqual([[], [], null]);
  });

  it('goes offline once the others know, unless it was asked to connect meanwhile', async () => {
    await signIn();
    void connection.disconnect();
    expect(done).toEqual(['gone users_status/7']);
    await confirm();
    expect(done.splice(0)).toEqual(['gone users_status/7', 'goOffline']);

    void connection.disconnect();
    // This raises the count of connects while the farewell is unconfirmed, so the older
    // `disconnect` skips `goOffline`.
    void connection.connect();
    await confirm();
    expect(done).toEqual(['gone users_status/7', 'goOnline', ...ONLINE]);
  });

  it('signs out without waiting long for its last writes, and without harm to the next person', async () => {
    await signIn();
    TestBed.inject(CurrentUser).unload();
    expect(connection.getRootRef()).toBeUndefined();
    expect(done.splice(0)).toEqual(['gone users_status/7', 'disarm users_status/7', 'disarm users_channels/7']);

    void connection.login();
    await giveToken('8', 'second');
    // Nobody confirms the last writes of person 7, so the old connection closes only when its 2000
    // milliseconds are over.
    await vi.advanceTimersByTimeAsync(2000);
    // The address of the first sign-in is kept, hence "open first" although the second token came
    // with another one.
    expect([done.at(0), done.at(-1), connection.getRootRef()?.uid]).toEqual(['open first', 'close 7', '8']);
  });
});
