/*
 * Checks the addresses that come from a route's name and those written out with the `api`
 * template. Both have to encode a value so that it stays one segment of the path, and both have to
 * refuse values that can't be a segment.
 */
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../../testing/providers';
import { injectApi } from '../api';
import { ServerRouter } from './server-router';

describe('addresses of the service', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideService() }));

  // The token holds slashes, dots and a question mark, which would change the path if they weren't
  // encoded.
  const fee = { team_token: 'a/../x?', paymentId: 7, membershipId: 8, processorId: 9 };
  const check = { client_id: 'Rink', redirect_uri: 'https://rink.test/?a=b&c', scope: 'user' };

  it.each([
    ['AuthTokenRoute', {}, '/identity/token'],
    [
      'CalculatePaymentMembershipServiceFeeRoute',
      fee,
      '/teams/a%2F..%2Fx%3F/payments/v2/payments/7/memberships/8/processors/9/serviceFee',
    ],
    ['TrainoraLibraryMedia', {}, '/trainora/library/media'],
    ['TrainoraLibraryMedia', { activity: 'hockey', category: 'drills' }, '/trainora/library/media/hockey/drills'],
    [
      'CheckOAuthAuthorizeParams',
      check,
      '/identity/insecure/authorize?client_id=Rink&redirect_uri=https%3A%2F%2Frink.test%2F%3Fa%3Db%26c&scope=user',
    ],
  ] as const)('%s with %o is %s', (route, params, address) => {
    expect(TestBed.inject(ServerRouter).generate(route, params)).toBe(`https://zave.test/api/v1${address}`);
  });

  it('keeps each value to one segment of the path', () => {
    const api = TestBed.runInInjectionContext(injectApi);
    expect(api`/api/v1/teams/${'a/b?c#d'}/events/${7}`).toBe('https://zave.test/api/v1/teams/a%2Fb%3Fc%23d/events/7');
  });

  // Encoding leaves dots as they are, and a browser resolves `/teams/..` to the level above. An
  // empty value would leave two slashes or a shorter path. So these values must throw.
  it.each(['', '.', '..'])('refuses "%s" as a value', (value) => {
    expect(() => TestBed.runInInjectionContext(injectApi)`/api/v1/teams/${value}`).toThrow(
      'cannot be part of an address',
    );
    const generate = () =>
      TestBed.inject(ServerRouter).generate('CalculatePaymentMembershipServiceFeeRoute', { ...fee, team_token: value });
    expect(generate).toThrow('cannot be part of an address');
  });
});
