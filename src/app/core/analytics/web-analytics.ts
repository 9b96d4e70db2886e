import { Injectable, inject } from '@angular/core';
import { withoutLinkTokens } from '../navigation/link-tokens';
import { injectSettings } from '../settings/settings';
import { PersistentStorage } from '../storage/key-value-cache';

/** What a hit says, in the collector's own short names. */
type Hit = { t: 'pageview' } | { t: 'event'; ec: string; ea: string; el?: unknown; ev?: unknown };

/** How many hits at once may outlast the page. Browsers allow few such requests, and people's saves need them more. */
const LASTING = 20;

const VISITOR = 'qz.analytics.visitor';

/** Tells the web-analytics service's collector of pages and events. What happens before the start is kept. */
@Injectable({ providedIn: 'root' })
export class WebAnalytics {
  private readonly settings = injectSettings();
  private readonly storage = inject(PersistentStorage);
  private person: string | undefined;
  private kept: URLSearchParams[] | undefined = [];
  private underWay = 0;

  pageView(): void {
    this.hit({ t: 'pageview' });
  }

  event(name: string, { label, value }: Record<string, unknown>): void {
    this.hit({ t: 'event', ec: 'Event', ea: name, el: label, ev: value });
  }

  /** Later hits name the person, until another one signs in. */
  identify(email: string): void {
    this.person = email;
  }

  start(): void {
    const hits = this.kept ?? [];
    this.kept = undefined;
    hits.forEach((hit) => this.send(hit));
  }

  private hit(hit: Hit): void {
    const { webAnalyticsURL, webAnalyticsProperty, isMobile } = this.settings;
    if (!webAnalyticsURL || !webAnalyticsProperty) return;
    const page = isMobile ? location.hash.slice(1) : location.pathname + location.search;
    const words = {
      v: 1,
      tid: webAnalyticsProperty,
      cid: this.visitor(),
      uid: this.person,
      dp: withoutLinkTokens(page),
    };
    const said = Object.entries({ ...words, ...hit }).filter(([, value]) => value !== undefined);
    const text = new URLSearchParams(said.map(([word, value]) => [word, String(value)]));
    if (this.kept) this.kept.push(text);
    else this.send(text);
  }

  private send(hit: URLSearchParams): void {
    const keepalive = this.underWay++ < LASTING;
    const request = { method: 'POST', mode: 'no-cors', credentials: 'include', body: hit, keepalive } as const;
    fetch(this.settings.webAnalyticsURL, request)
      .catch((error: unknown) => console.warn('Web analytics failed', error))
      .finally(() => this.underWay--);
  }

  private visitor(): string {
    const known = this.storage.get<string>(VISITOR);
    if (known) return known;
    const visitor = `${Math.trunc(Math.random() * 1e10)}.${Math.trunc(Date.now() / 1000)}`;
    this.storage.put(VISITOR, visitor);
    return visitor;
  }
}
