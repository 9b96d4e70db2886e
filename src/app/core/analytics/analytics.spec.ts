import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { ApplicationEvents } from '../events/application-events';
import { Analytics } from './analytics';
import * as AnalyticsEvents from './analytics-events';
import { PRODUCT_CLIENT, ProductAnalytics } from './product-analytics';
import { WebAnalytics } from './web-analytics';

const ann = {
  id: 7,
  email: 'ann@example.com',
  name: 'Ann',
  gender: 'Female',
  status: 1,
  user_notification_settings: {
    should_receive_email: true,
    should_receive_marketing: false,
    should_receive_push: true,
    should_receive_sms: false,
  },
};

/** Writes down what the product-analytics client is told. */
function fakeClient(answer?: number) {
  const heard: unknown[][] = [];
  // A call without an argument is written down as the bare name, so reset() becomes ['reset'].
  const hear = (what: string) => (said?: unknown) => void heard.push(said === undefined ? [what] : [what, said]);
  // set_once keeps just the property names, because the value of $created is the current time and
  // could not be compared.
  return {
    heard,
    people: { set: hear('set'), set_once: (said: object) => void heard.push(['set once', Object.keys(said)]) },
    identify: hear('identify'),
    alias: hear('alias'),
    reset: hear('reset'),
    track(event: string, properties: unknown, _options?: unknown, done?: (answer: number) => void) {
      heard.push([event, properties]);
      // With no answer given, the callback is never called, which plays a service that stays
      // silent.
      if (answer !== undefined) done?.(answer);
    },
  };
}

describe('Analytics', () => {
  const pixel = vi.fn();

  function analytics(client: unknown, env = 'prod'): Analytics {
    const pages = { webAnalyticsURL: 'https://pages.test', webAnalyticsProperty: 'zave' };
    // This must run before the first TestBed.inject of a test, as providers cannot change once the
    // injector exists. The client is the token's value, so it is a loader function or undefined,
    // not the client itself.
    TestBed.configureTestingModule({
      providers: [provideService({ env, ...pages }), { provide: PRODUCT_CLIENT, useValue: client }],
    });
    return TestBed.inject(Analytics);
  }

  beforeEach(() => {
    pixel.mockClear();
    vi.stubGlobal('fbq', pixel);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('keeps what people do until the client is there, and files it under them in the same order', async () => {
    const client = fakeClient();
    const service = analytics(async () => client);
    service.startListeningForUserChanges();
    TestBed.inject(ApplicationEvents).announce('qz.auth.currentuser.loaded', ann);
    service.record(AnalyticsEvents.createEvent, { 'team token': 'herons' });
    TestBed.inject(ApplicationEvents).announce('qz.auth.currentuser.unloaded', ann);
    // Everything above was queued; start() awaits the loader and then replays the queue in order,
    // so the event lands between identify and reset.
    await TestBed.inject(ProductAnalytics).start();
    expect(client.heard).toEqual([
      ['identify', 'ann@example.com'],
      ['set', { $name: 'Ann', $email: 'ann@example.com', gender: 'Female' }],
      ['set once', expect.arrayContaining(['$created', 'Email Notifications'])],
      ['Event: User created an event', { 'team token': 'herons' }],
      ['reset'],
    ]);
  });

  it.each([
    ['prod', 2],
    ['stage', 0],
    ['dev', 0],
  ])('tells the advertising pixel of a verified account in "%s" %i times', (env, times) => {
    // The pixel is called before anything asynchronous happens, so the count can be checked
    // without awaiting the outcome.
    void analytics(undefined, env).trackUserDidVerifyAccount(ann);
    expect(pixel).toHaveBeenCalledTimes(times);
  });

  it.each([
    [false, { 'Marketing Notifications': false, $unsubscribed: true }],
    [true, { 'Marketing Notifications': true }],
  ])('writes down whether marketing is wanted: %s', async (value, properties) => {
    // The answer 1 is the one value that trackNow turns into true.
    const client = fakeClient(1);
    const service = analytics(async () => client);
    await TestBed.inject(ProductAnalytics).start();
    expect(await service.trackUserDidUpdateNotificationSetting('Marketing', value)).toBe(true);
    expect(client.heard[0]).toEqual(['set', properties]);
  });

  it.each([
    ['refuses', async () => fakeClient(0)],
    ['is silent', async () => fakeClient()],
    ['breaks', async () => ({})],
    ['cannot be loaded', () => Promise.reject(new Error('blocked'))],
    ['is missing', undefined],
  ])('gives an outcome within two seconds when the service %s', async (_, client) => {
    // The clock must be faked before the call below, or trackNow would set its two-second limit on
    // the real one.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockReturnValue();
    const service = analytics(client);
    // Not awaited, so the setting is changed while the client is still loading.
    void TestBed.inject(ProductAnalytics).start();
    const outcome = service.trackUserDidUpdateNotificationSetting('SMS', true);
    // The async variant also lets promises settle between timers, which the loader needs to
    // deliver its client or fail.
    await vi.advanceTimersByTimeAsync(2000);
    expect(await outcome).toBe(false);
  });

  it('never fails an action, even in a browser that blocks it', async () => {
    vi.stubGlobal('fetch', () => Promise.reject(new Error('blocked')));
    const warned = vi.spyOn(console, 'warn').mockReturnValue();
    const service = analytics(undefined);
    TestBed.inject(WebAnalytics).start();
    service.record(AnalyticsEvents.userLoggedIn);
    await vi.waitFor(() => expect(warned).toHaveBeenCalled());
  });
});
