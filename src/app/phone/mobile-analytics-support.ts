import { DOCUMENT, inject } from '@angular/core';
import { ProductAnalytics } from '../core/analytics/product-analytics';
import { listenTo } from '../core/events/application-events';
import { injectSettings } from '../core/settings/settings';

const CAMPAIGN = ['utm_source', 'utm_medium', 'utm_campaign', 'utm_content', 'utm_term'];

/** Tells the product analytics which campaign led here, and which release this is. */
export function initMobileAnalyticsSupport(): void {
  const analytics = inject(ProductAnalytics);
  const address = inject(DOCUMENT).location.href;
  const release = { 'App Release (Asset Version)': injectSettings().assets_version };

  const campaign = CAMPAIGN.map((name) => [name, valueIn(address, name)]).filter(([, value]) => value);
  const touch = (which: string) => Object.fromEntries(campaign.map(([name, value]) => [`${name} ${which}`, value]));
  if (campaign.length > 0) {
    analytics.tell((client) => {
      client.people.set_once(touch('[first touch]'));
      client.people.set(touch('[last touch]'));
      client.register(touch('[last touch]'));
    });
  }

  const registerRelease = () => analytics.tell((client) => client.register(release));
  registerRelease();
  // After a sign-out, the analytics client has forgotten what was registered.
  listenTo('qz.auth.currentuser.unloaded', registerRelease);
}

/** The value of a parameter; empty if it is missing or malformed. */
function valueIn(address: string, name: string): string {
  const [, value = ''] = new RegExp(`[?&]${name}=([^&#]*)`).exec(address) ?? [];
  try {
    return decodeURIComponent(value).replaceAll('+', ' ');
  } catch {
    return '';
  }
}
