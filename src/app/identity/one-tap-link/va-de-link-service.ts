import { Injectable, inject } from '@angular/core';
import { RawParams, StateRule, UrlService } from '@uirouter/angular';
import { decodeBase58 } from '../../core/encoding/base58';
import { canOpen, urlOf } from '../../core/links/can-open';
import { injectSettings } from '../../core/settings/settings';
import { leaveFor } from './leave-for';

/** Reads the one-tap links that the service hands out. */
@Injectable({ providedIn: 'root' })
export class VaDeLinkService {
  private readonly addresses = inject(UrlService);
  private readonly settings = injectSettings();

  /** The state that a link opens. Its text has no way to escape signs: in a pair, all after a second "=" is lost. */
  getStatePropertiesFromPayload(payload: string): { name: string; params: RawParams } {
    const pairs = decodeBase58(payload)
      .split('&')
      .map((pair) => pair.split('='));
    const { dst: name, ...params }: Record<string, string> = { dst: 'login', ...Object.fromEntries(pairs) };
    return { name, params };
  }

  /** The path of one of this application's absolute addresses. Any other address is returned unchanged. */
  getPathFromURL(url: string): string {
    const { cdnBaseURL, domainName } = this.settings;
    const path = url.replace(cdnBaseURL, '');
    return path.startsWith(`${domainName}/`) ? path.slice(domainName.length) : path;
  }

  /** Whether the address leads from the registration to another page. */
  leadsOn(url: string): boolean {
    const path = this.pathOf(url);
    return path === undefined ? canOpen(url) : !/^\/register\/?($|[?#])/.test(path);
  }

  /** Goes on to an address that the service has answered with. */
  follow(url: string): void {
    const path = this.pathOf(url);
    if (path === undefined) leaveFor(url);
    else this.addresses.url(path);
  }

  /** Undefined for an address outside the application. A relative one counts from the root. */
  private pathOf(url: string): string | undefined {
    const path = this.getPathFromURL(url);
    return urlOf(path) ? undefined : path.replace(/^\.?\/*/, '/');
  }

  /** The state and parameters of an address; undefined if it isn't one of the application's. */
  pageAt(url: string): [name: string, params?: RawParams] | undefined {
    const address = this.getPathFromURL(url);
    if (!/^\/(?![/\\])/.test(address)) return undefined;
    const { pathname, searchParams } = new URL(address, location.href);
    const found = this.addresses.match({ path: pathname, search: Object.fromEntries(searchParams) });
    const state = (found?.rule as StateRule | undefined)?.state;
    return state && [state.name, found?.match];
  }
}
