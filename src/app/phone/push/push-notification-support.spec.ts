/*
 * Runs the push registration against a stubbed plug-in and checks which requests go out, and in
 * what order. `load` and `signOut` announce the two events that start and end a registration, and
 * `report` plays the plug-in's answer with the token D in between. The network is a fake too, so a
 * test decides when a request is answered.
 */
import { TestBed } from '@angular/core/testing';
import { StateService } from '@uirouter/angular';
import { allSent, answer, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { ApplicationEvents } from '../../core/events/application-events';
import { AuthTokenStorage } from '../../identity/session/auth-token-storage';
import { visitor } from '../../identity/user';
import { initPushNotificationSupport } from './push-notification-support';

const DEVICES = 'identity/self/notifications/device_tokens';

describe('push notifications', () => {
  /** All that listen, to whichever of the plug-in's objects. */
  let listeners: [string, (payload: object) => void][];
  const report = () => listeners.forEach(([name, hear]) => name === 'registration' && hear({ registrationId: 'D' }));
  const load = () => TestBed.inject(ApplicationEvents).announce('qz.auth.currentuser.loaded', visitor);
  // The promise's own resolve serves as `waitFor`, so `signOut` ends only when the promise that
  // the listener hands over has ended.
  const signOut = () =>
    new Promise((waitFor) => TestBed.inject(ApplicationEvents).announce('qz.auth.will.logout', { waitFor }));

  beforeEach(async () => {
    listeners = [];
    localStorage.clear();
    const on = (...listener: (typeof listeners)[0]) => listeners.push(listener);
    const off = (_: string, gone: unknown) => (listeners = listeners.filter(([, hear]) => hear !== gone));
    // Each `init` shares the one list, so a listener that stays on from an earlier `init` would
    // hear a report twice.
    vi.stubGlobal('PushNotification', { init: () => ({ on, off }) });
    TestBed.configureTestingModule({
      providers: [provideService({ env: 'ios' }), { provide: StateService, useValue: {} }],
    });
    // The removal is only sent while the session's token is valid.
    await TestBed.inject(AuthTokenStorage).storeAuthToken({ access_token: 'A', refresh_token: 'R', expires_in: 3600 });
    TestBed.runInInjectionContext(initPushNotificationSupport);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    localStorage.clear();
    sessionStorage.clear();
  });

  it('registers once however often the person is loaded, and removes the token only after that', async () => {
    load();
    load();
    report();
    const registration = await vi.waitFor(() => sent(`POST ${DEVICES}`));
    const signedOut = signOut();
    // The sign-out has already taken the handler off, so this late report must not send a second
    // registration.
    report();
    // Lets all waiting promise callbacks run, so that a removal sent too early would show up in
    // the next line.
    await new Promise((resolve) => setTimeout(resolve));
    expect(allSent()).toEqual([]);

    expect(answer(registration, {})).toEqual({ device_token: 'D', type: 'ios' });
    await vi.waitFor(() => answer(`DELETE ${DEVICES}?device_token=D&type=ios`, {}));
    await signedOut;
  });

  it('holds up no sign-out in a package without the plug-in', async () => {
    vi.stubGlobal('PushNotification', undefined);
    load();
    await signOut();
    expect(allSent()).toEqual([]);
  });
});
