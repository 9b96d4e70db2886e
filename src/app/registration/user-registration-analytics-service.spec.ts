/*
 * Runs the recording of a new account's origin against a stubbed analytics object and a fake HTTP
 * backend, once for each way an account can come about. A row gives the two arguments and the
 * properties expected with the first event.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../testing/providers';
import { Analytics } from '../core/analytics/analytics';
import { CurrentUser } from '../identity/current-user';
import { UserRegistrationAnalyticsService } from './user-registration-analytics-service';

describe('UserRegistrationAnalyticsService', () => {
  it.each([
    ['invitation', null, 'herons', { 'team token': 'herons', 'referred by': 'manager', 'team invitation': true }],
    ['application', '5', null, { 'team token': 'hawks', 'pending membership': 'accepted' }],
    ['application to a named team', '5', 'herons', { 'team token': 'herons', 'pending membership': 'accepted' }],
    ['front page', null, null, {}],
  ])('records that an account came from an %s', (_, pmid, teamToken, origin) => {
    const [completed, verified] = [vi.fn(), vi.fn()];
    const analytics = { trackUserDidCompleteInitialRegistration: completed, trackUserDidVerifyAccount: verified };
    TestBed.configureTestingModule({ providers: [provideService(), { provide: Analytics, useValue: analytics }] });
    // Activated only in rows without a pending membership, which is why the last check expects the
    // verification event in just those.
    const user = { id: 1, status: 1, is_activated: pmid === null, is_facebook_connected: false };
    TestBed.inject(CurrentUser).replace(user);
    TestBed.inject(UserRegistrationAnalyticsService).recordCompletedRegistration(pmid, teamToken);
    // `match` accepts finding no request, so rows without an id pass here too. State 3 must come
    // out as 'accepted'.
    TestBed.inject(HttpTestingController)
      .match('https://zave.test/api/v1/identity/self/pendingmemberships/5')
      .forEach((sent) => sent.flush('{"ok":{"state":3,"team":{"token":"hawks"}}}'));
    expect(completed.mock.calls).toEqual([[user, { ...origin, 'facebook registration': false }]]);
    expect(verified).toHaveBeenCalledTimes(pmid ? 0 : 1);
  });
});
