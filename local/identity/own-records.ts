/*
 * Keeps two kinds of personal data. A saved search goes through ownRecord, which gives an address
 * its GET, POST and DELETE routes over the map club.ownRecords. Subscriptions are a list on the
 * person instead, with one entry for a division.
 */
import type { DiscoverySavedSearch } from '../../src/app/discovery/search/saved-search-repository';
import type { SubscriptionChoice } from '../../src/app/library/user-trainora-repository';
import { contentSports } from '../library/content-sports';
import { refuse } from '../refusal';
import { Service, SignedInCall } from '../service';

const self = '/api/v1/identity/self';

/** People's saved search for teams, and their subscriptions. */
export function ownRecordRoutes(service: Service): void {
  ownRecord<DiscoverySavedSearch>(
    service,
    `${self}/discovery/savedSearch`,
    () => ({}),
    ({ name, ...search }) => {
      // Testing the type rather than the truth lets a latitude or longitude of 0 through.
      if (typeof search.lat !== 'number' || typeof search.lng !== 'number') throw refuse(400, 'The place is missing.');
      // The name arrives as `name` but is kept and returned as `team_name`; a distance of "25"
      // becomes the number 25.
      return { ...search, distance: Number(search.distance), team_name: name };
    },
  );

  service.signedIn('GET', `${self}/subscriptions`, ({ person }) => person.subscriptions);
  service.signedIn('POST', `${self}/subscriptions`, ({ person, body }) => {
    const { trainora_division: wanted, is_subscribed } = body as SubscriptionChoice;
    const division = contentSports.flatMap((sport) => sport.trainora_divisions).find(({ id }) => id === wanted?.id);
    if (!division?.has_subscription) throw refuse(409, 'There are no e-mails about this division.');
    const stored = { trainora_division: division, is_subscribed: Boolean(is_subscribed) };
    // Dropping the division's earlier entry first means that a second choice replaces it.
    // Unsubscribing is stored as false, not removed.
    const others = person.subscriptions.filter(({ trainora_division }) => trainora_division.id !== division.id);
    person.subscriptions = [...others, stored];
    return stored;
  });
}

/** A record of which each person has one at an address. */
export function ownRecord<T extends object>(
  service: Service,
  address: string,
  whileNone: (call: SignedInCall) => T,
  checked: (sent: T, call: SignedInCall) => T,
): void {
  // Person 1's search has the key `1 /api/v1/identity/self/discovery/savedSearch`. The requested
  // URL is used, not the route's pattern, so different URLs under one pattern have separate
  // records.
  const key = ({ person, request }: SignedInCall) => `${person.id} ${request.url}`;
  service.signedIn('GET', address, (call) => call.club.ownRecords.get(key(call)) ?? whileNone(call));
  service.signedIn('POST', address, (call) => {
    // The check comes before the write, so a refusal leaves the earlier record in place.
    const record = checked(call.body, call);
    call.club.ownRecords.set(key(call), record);
    return record;
  });
  service.signedIn('DELETE', address, (call) => {
    call.club.ownRecords.delete(key(call));
  });
}
