/*
 * Checks the method and address of the requests that several repositories send for the signed-in
 * person. Each row pairs the expected request with a function that makes the call, and `itSends`
 * turns the rows into tests. The expected paths leave out the leading `/api/v1/`.
 */
import { TestBed } from '@angular/core/testing';
import { itSends } from '../../testing/sent-requests';
import { DiscoverySavedSearchRepository } from '../discovery/search/saved-search-repository';
import { UserTrainoraRepository } from '../library/user-trainora-repository';
import { UserPaymentRepository } from '../payments/user-payment-repository';
import { UserEventRepository } from '../user/user-event-repository';
import { UserProfileService } from './user-profile-service';

/**
 * These are functions because the table is built while the file loads, whereas the injector should
 * be asked only once a test runs.
 */
const profile = () => TestBed.inject(UserProfileService);
const library = () => TestBed.inject(UserTrainoraRepository);
const events = () => TestBed.inject(UserEventRepository);
/**
 * The space in the token shows that query values are encoded: "a b" becomes `a%20b`.
 */
const phone = { device_token: 'a b', type: 'ios' };

// Some rows fix rules that are easy to miss. Dates go out in whole seconds, rounded down: 60,999
// ms becomes 60 and 120,000 ms becomes 120. The slash in "a/b" becomes `%2F`, so the id stays one
// segment of the path. A new contact without an id is posted to the list's own address, while a
// deletion adds the id, as in `/5`.
itSends([
  ['POST identity/self/emergency-contacts', () => profile().emergencyContacts.save({ name: 'Ada' })],
  ['DELETE identity/self/pendingmemberships/5', () => profile().pendingMemberships.delete({ id: 5 })],
  ['POST identity/password/change', () => profile().changePassword({ current: 'old', new: 'new', confirm: 'new' })],
  ['DELETE identity/self/avatar', () => profile().removeAvatar()],
  ['POST identity/self/notifications/device_tokens', () => profile().saveDeviceToken(phone)],
  [
    'DELETE identity/self/notifications/device_tokens?device_token=a%20b&type=ios',
    () => profile().deleteDeviceToken(phone),
  ],
  ['GET identity/self/events/upcoming?page_number=2&page_size=20', () => events().upcomingEvents(2, 20)],
  [
    'GET identity/self/events?startDate=60&endDate=120',
    () => events().userEventsByDateRange(new Date(60_999), new Date(120_000)),
  ],
  ['GET identity/self/transactions', () => TestBed.inject(UserPaymentRepository).transactions()],
  ['DELETE identity/self/discovery/savedSearch', () => TestBed.inject(DiscoverySavedSearchRepository).delete()],
  ['GET identity/self/trainora/hockey/default-division', () => library().defaultDivision('hockey').get()],
  [
    'GET identity/self/trainora/hockey/skills/default-media-filter',
    () => library().defaultMediaFilter('hockey', 'skills').get(),
  ],
  [
    'POST identity/self/trainora/completed-practice-plans/a%2Fb',
    () => library().completedPracticePlan('a/b').save({ is_complete: true }),
  ],
  ['POST identity/self/trainora/hockey/likes/9', () => library().like('hockey', '9').save({ is_liked: true })],
  ['GET identity/self/subscriptions', () => library().subscriptions()],
]);
