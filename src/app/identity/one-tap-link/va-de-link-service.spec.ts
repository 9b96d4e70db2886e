/*
 * Checks how `VaDeLinkService` reads payloads, shortens absolute addresses and follows them. Every
 * case calls `links()` first, because it configures the TestBed with fixed settings and a router
 * before anything is injected. The router's `UrlService` is then spied on where a case would
 * change the address.
 */
import { TestBed } from '@angular/core/testing';
import { UrlService, provideUIRouter } from '@uirouter/angular';
import { provideService } from '../../../testing/providers';
import { encodeBase58 } from '../../core/encoding/base58';
import { VaDeLinkService } from './va-de-link-service';

describe('VaDeLinkService', () => {
  function links() {
    const settings = { cdnBaseURL: 'https://www.zave.test', domainName: 'https://zave.test' };
    TestBed.configureTestingModule({ providers: [provideService(settings), provideUIRouter()] });
    return TestBed.inject(VaDeLinkService);
  }

  it.each([
    ['dst=register&name=Ann', 'register', { name: 'Ann' }],
    ['name=Ann', 'login', { name: 'Ann' }],
    ['dst=a&dst=b&k=1&k=2=3&e', 'b', { k: '2', e: undefined }],
    ['a%20b=c+d', 'login', { 'a%20b': 'c+d' }],
    ['', 'login', { '': undefined }],
    ['dst', undefined, {}],
  ])('reads "%s"', (text, name, params) => {
    const payload = encodeBase58(new TextEncoder().encode(text));
    // "k=2=3" splits into three parts, and `Object.fromEntries` takes the first two. `toEqual`
    // treats an undefined value like a missing key.
    expect(links().getStatePropertiesFromPayload(payload)).toEqual({ name, params });
  });

  it.each([
    ['https://www.zave.test/vade/x?pl=y', '/vade/x?pl=y'],
    ['https://zave.test/vade/x?pl=y', '/vade/x?pl=y'],
    ['https://elsewhere.test/vade/x', 'https://elsewhere.test/vade/x'],
  ])('makes a path of %s', (url, path) => expect(links().getPathFromURL(url)).toBe(path));

  it.each([
    ['teams/herons', '/teams/herons'],
    ['https://zave.test/home', '/home'],
    ['https://zave.test//home', '/home'],
    ['register?dest=x', undefined],
    ['javascript:alert(1)', undefined],
  ])('follows %s to %s', (url, path) => {
    const service = links();
    const open = vi.spyOn(TestBed.inject(UrlService), 'url').mockReturnValue('');
    if (service.leadsOn(url)) service.follow(url);
    // If `leadsOn` says no, `follow` isn't called and `lastCall` is undefined, as for
    // "register?dest=x".
    expect(open.mock.lastCall?.[0]).toBe(path);
  });
});
