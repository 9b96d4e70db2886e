/*
 * Checks which method and address a range of repository calls put on the network. A table pairs
 * each expected request with a function that makes the call; one shared test configures the
 * providers, subscribes and compares what was sent. Bodies and answers are not compared.
 */
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { allSent } from '../testing/network';
import { provideService } from '../testing/providers';
import { ActivityLogRepository } from './chat/activity-log-repository';
import { DiscoverySavedSearchRepository } from './discovery/search/saved-search-repository';
import { TeamApplicationRepository } from './discovery/team-application-repository';
import { UserProfileService } from './identity/user-profile-service';
import { UserTrainoraRepository } from './library/user-trainora-repository';
import { UserPaymentRepository } from './payments/user-payment-repository';
import { ImportRepository } from './schedule/import/calendar/import-repository';
import { TeamStatRepository } from './stats/team-stat-repository';
import { DutyRepository } from './team/duty-repository';
import { PositionRepository } from './team/positions/position-repository';
import { UserEventRepository } from './user/user-event-repository';

/**
 * These helpers are functions because `TestBed.inject` creates the test module. Run while the
 * table is being built, it would come before the configuration, which Angular then refuses.
 */
const positions = () => TestBed.inject(PositionRepository).of('T');
const profile = () => TestBed.inject(UserProfileService);
const library = () => TestBed.inject(UserTrainoraRepository);
const events = () => TestBed.inject(UserEventRepository);
/**
 * Goes to `save` along with an entry that has no `id` yet. Its `reload` does nothing, as these
 * rows look at the request alone.
 */
const shown = { reload: () => undefined };
/**
 * The space makes the DELETE row show that the token is encoded for the query: 'a b' has to become
 * `a%20b`.
 */
const phone = { device_token: 'a b', type: 'ios' };

// Some arguments are there for their conversion. Dates go out as whole seconds, rounded down:
// 60,999 ms gives `startDate=60` and 120,000 ms gives `endDate=120`. The id 'a/b' must become
// `a%2Fb`, or it would read as two path segments. A position without an id is posted to the
// collection, one with id 5 to its own address.
it.each<[string, () => Observable<unknown>]>([
  ['POST teams/T/positions', () => positions().save({ name: 'Goalie' }, shown)],
  ['POST teams/T/positions/5', () => positions().save({ id: 5, name: 'Goalie' })],
  ['DELETE teams/T/positions/5', () => positions().delete({ id: 5 })],
  ['QUERY team/T/pendingmemberships', () => TestBed.inject(TeamApplicationRepository).pending('T')],
  ['GET teams/T/activityLog?limit=10', () => TestBed.inject(ActivityLogRepository).getActivityLog('T', 10)],
  ['GET teams/T/team_stats/latest/seasons/7', () => TestBed.inject(TeamStatRepository).latest('T', 7)],
  [
    'GET teams/T/refreshments_and_gear/3/assignment-counts/seasons/7',
    () => TestBed.inject(DutyRepository).assignmentCounts('T', 3, 7),
  ],
  ['POST teams/T/removed_webcal_events', () => TestBed.inject(ImportRepository).saveRemovedEvents('T', [{}, {}])],
  ['POST identity/self/emergency-contacts', () => profile().emergencyContacts.save({ name: 'Ada' }, shown)],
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
])('sends %s', (expected, send) => {
  TestBed.configureTestingModule({ providers: provideService() });
  // Angular's HTTP observables send nothing until someone subscribes.
  send().subscribe();
  // Comparing the whole list also catches a call that sends a second request, or none.
  expect(allSent()).toEqual([expected]);
});
