import { TestBed } from '@angular/core/testing';
import { provideService } from '../../testing/providers';
import { PRODUCT_CLIENT, ProductAnalytics } from '../core/analytics/product-analytics';
import { ApplicationEvents } from '../core/events/application-events';
import { initMobileAnalyticsSupport } from './mobile-analytics-support';

const RELEASE = ['register', { 'App Release (Asset Version)': '4.7.0' }];

describe('initMobileAnalyticsSupport', () => {
  async function heardAt(address: string): Promise<unknown[]> {
    const heard: unknown[] = [];
    const hear = (what: string) => (said: object) => heard.push([what, said]);
    const client = { people: { set: hear('set'), set_once: hear('set once') }, register: hear('register') };
    TestBed.configureTestingModule({
      providers: [
        provideService({ assets_version: '4.7.0' }),
        { provide: PRODUCT_CLIENT, useValue: async () => client },
      ],
    });
    history.replaceState(null, '', address);
    TestBed.runInInjectionContext(initMobileAnalyticsSupport);
    // The address is put back before the analytics start. The campaign must therefore have been
    // read during the set-up, not when the client is at last told.
    history.replaceState(null, '', '/');
    await TestBed.inject(ProductAnalytics).start();
    return heard;
  }

  // The second address has its parameters behind the hash. Its value is decoded before each plus
  // becomes a space, so "%2B" ends as a space too. In the third, a malformed, an empty and a
  // capitalised parameter are passed over, and the last still counts.
  it.each([
    ['/?utm_term=news#top', 'news'],
    ['/#/home?a=1&utm_term=a+b%20c%2Bd&b=2', 'a b c d'],
    ['/?utm_source=%E0%A4%A&utm_medium=&UTM_CONTENT=x&utm_term=sound', 'sound'],
  ])('finds the campaign in %s', async (address, value) => {
    expect(await heardAt(address)).toEqual([
      ['set once', { 'utm_term [first touch]': value }],
      ['set', { 'utm_term [last touch]': value }],
      ['register', { 'utm_term [last touch]': value }],
      RELEASE,
    ]);
  });

  it('names only the release without a campaign, and again for the next person', async () => {
    const heard = await heardAt('/');
    TestBed.inject(ApplicationEvents).announce('qz.auth.currentuser.unloaded', undefined);
    // The array is the one that the client keeps writing to, so it also holds what came after the
    // event.
    expect(heard).toEqual([RELEASE, RELEASE]);
  });
});
