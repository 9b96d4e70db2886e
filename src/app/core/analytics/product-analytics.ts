import { Injectable, InjectionToken, inject } from '@angular/core';
import type { Mixpanel } from 'mixpanel-browser';
import { withoutLinkTokens } from '../navigation/link-tokens';
import { Settings, injectSettings } from '../settings/settings';

export type ProductClient = Pick<Mixpanel, 'alias' | 'identify' | 'people' | 'register' | 'reset' | 'track'>;
type Command = (client: ProductClient) => void;

/** Loads the service's client; absent where a deployment has none. */
export const PRODUCT_CLIENT = new InjectionToken<(() => Promise<ProductClient>) | undefined>('product client', {
  factory: () => {
    const settings = injectSettings();
    return settings.mixpanel_tracker ? () => connect(settings) : undefined;
  },
});

async function connect({ mixpanel_tracker, productAnalyticsURL }: Settings): Promise<ProductClient> {
  const { default: client } = await import('mixpanel-browser/src/loaders/loader-module-core');
  client.init(mixpanel_tracker, {
    ...(productAnalyticsURL && { api_host: productAnalyticsURL }),
    api_payload_format: 'json',
    persistence: 'localStorage',
    hooks: { on_track: (event, properties) => [event, withoutLinkTokens(properties)] },
  });
  return client;
}

/** The product-analytics service's client, which loads late. What it is told before then is kept for it. */
@Injectable({ providedIn: 'root' })
export class ProductAnalytics {
  private readonly connect = inject(PRODUCT_CLIENT);
  private client: ProductClient | undefined;
  /** Absent when there is no client to wait for. */
  private kept: Command[] | undefined = this.connect && [];

  async start(): Promise<void> {
    const commands = this.kept ?? [];
    try {
      this.client = await this.connect?.();
    } catch (error) {
      console.warn('Product analytics could not start', error);
    }
    this.kept = undefined;
    commands.forEach((command) => this.tell(command));
  }

  tell(command: Command): void {
    if (!this.client) {
      this.kept?.push(command);
      return;
    }
    try {
      command(this.client);
    } catch (error) {
      console.warn('Product analytics failed', error);
    }
  }

  /** Whether the service took the event; silence for two seconds means no. */
  trackNow(event: string, properties: Record<string, unknown>): Promise<boolean> {
    if (!this.client && !this.kept) return Promise.resolve(false);
    return new Promise((resolve) => {
      setTimeout(() => resolve(false), 2000);
      this.tell((client) =>
        client.track(event, properties, { send_immediately: true }, (answer) => resolve(answer === 1)),
      );
    });
  }
}
