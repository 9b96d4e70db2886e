/*
 * Checks how `LocationService` turns answers from the geocoder, the time zone requests and the
 * device into cities, zones and failures. Geocoder answers come from one shared mock behind a
 * replaced `MapsLibrary`, while time zone answers are flushed through the HTTP testing controller.
 * Both are set up before each test, and nothing leaves the test for a real map service.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable, firstValueFrom } from 'rxjs';
import { provideService } from '../../../testing/providers';
import { LocationService } from './location-service';
import { MapsLibrary } from './maps-library';

/**
 * Without a code, the short name is the same as the long one.
 */
type Part = [type: string, name: string, code?: string];

const ONTARIO: Part = ['administrative_area_level_1', 'Ontario', 'ON'];
const CANADA: Part = ['country', 'Canada', 'CA'];

/** A result as the geocoder gives it. */
function result(parts: Part[], lat = 0, lng = 0) {
  // The location has just a `toJSON`, which is how `cityFrom` reads the point. There are no
  // bounds, so a country's `bounds` is undefined.
  return {
    formatted_address: parts.map(([, name]) => name).join(', '),
    place_id: `at ${lat}`,
    geometry: { location: { toJSON: () => ({ lat, lng }) } },
    address_components: parts.map(([type, long_name, short_name = long_name]) => ({
      types: [type, 'political'],
      long_name,
      short_name,
    })),
  };
}

describe('LocationService', () => {
  const geocode = vi.fn();
  let places: LocationService;

  beforeEach(() => {
    // The mock is shared by all tests here, so answers and calls left from the test before have to
    // go.
    geocode.mockReset();
    const library = {
      load: async () => ({
        Geocoder: class {
          geocode = geocode;
        },
      }),
    };
    TestBed.configureTestingModule({
      providers: [
        provideService({ mapsURL: 'https://maps.test', googleBrowserApiKey: 'key' }),
        { provide: MapsLibrary, useValue: library },
      ],
    });
    places = TestBed.inject(LocationService);
  });

  // Turns a rejection into a value, so that a table can list successes and failures side by side.
  const outcome = (answer: Observable<unknown>) => firstValueFrom(answer).catch((failure: unknown) => ({ failure }));

  it('lists cities with those first that begin with the typed text', async () => {
    const city = (name: string, ...parts: Part[]) => result([['locality', name], ...parts]);
    // Sparks doesn't begin with "par" and comes last. The second Paris in Ontario is dropped as a
    // repeat. Ontario stands before Parry Sound in its result, where a province isn't looked for,
    // so that city has none. The result with just a postal code has no locality and gives no city.
    geocode.mockResolvedValue({
      results: [
        city('Sparks', ['administrative_area_level_1', 'Nevada']),
        city('Paris', ['administrative_area_level_1', 'Texas']),
        city('Paris', ONTARIO, CANADA, ['postal_code', 'N3L']),
        city('Paris', ONTARIO),
        result([ONTARIO, ['locality', 'Parry Sound']]),
        result([['postal_code', 'N3L']]),
      ],
    });
    const cities = await firstValueFrom(places.getCities('par', { code: 'CA' }));
    expect(cities.map(({ displayName }) => displayName)).toEqual([
      'Paris, Ontario',
      'Paris, Texas',
      'Parry Sound',
      'Sparks, Nevada',
    ]);
    // Of the two results for Paris, Ontario, the first is kept, which is the one with a country
    // and a postal code.
    expect(cities[0]).toMatchObject({ country: { name: 'Canada', code: 'CA' }, postalCode: 'N3L' });
    expect(geocode).toHaveBeenCalledWith({
      address: 'par',
      region: 'CA',
      componentRestrictions: { country: 'CA' },
    });
  });

  it('gives the nearest city, also when another one is nearer in one direction', async () => {
    // Far lies on the same latitude as the asked point but ten degrees of longitude away, about
    // 1,096 km. Near is one degree off in both directions, about 156 km, so comparing latitudes
    // alone would pick the wrong one.
    geocode.mockResolvedValue({
      results: [result([['locality', 'Far']], 10, 30), result([['locality', 'Near']], 11, 21)],
    });
    expect(await firstValueFrom(places.getLatlngDetails(10, 20, true))).toMatchObject([{ locality: 'Near' }]);
  });

  // When nothing is found, the two city lookups give an empty list, but the address lookup fails
  // with `noResults` set. With another code all three fail, and `noResults` is false.
  it.each([
    ['ZERO_RESULTS', [], { failure: { error: 'Could not find location address.', noResults: true } }],
    [
      'OVER_QUERY_LIMIT',
      { failure: 'OVER_QUERY_LIMIT' },
      { failure: { error: 'The address could not be looked up.', noResults: false } },
    ],
  ])('tells on %s whether there is no such place', async (code, cities, details) => {
    geocode.mockRejectedValue({ code });
    expect(await outcome(places.getCities('Atlantis'))).toEqual(cities);
    expect(await outcome(places.getLatlngDetails(0, 0))).toEqual(cities);
    expect(await outcome(places.getAddressDetails('Atlantis'))).toEqual(details);
  });

  // The outcome stands in the `status` of the body, as all three replies are successful HTTP
  // answers. No zone for a point gives undefined and is no failure.
  it.each([
    [{ status: 'OK', timeZoneId: 'America/Toronto' }, 'America/Toronto'],
    [{ status: 'ZERO_RESULTS' }, undefined],
    [{ status: 'OVER_QUERY_LIMIT' }, { failure: 'OVER_QUERY_LIMIT' }],
  ])('asks for the time zone of a point: %o', async (body, zone) => {
    // `outcome` subscribes at once, so the request is already there to be matched. Awaiting it
    // before the flush would never end.
    const found = outcome(places.getTimezone({ point: { lat: 45.5, lng: -73.6 } }));
    const sent = TestBed.inject(HttpTestingController).expectOne(
      ({ url }) => url === 'https://maps.test/maps/api/timezone/json',
    );
    expect(sent.request.params.get('location')).toBe('45.5,-73.6');
    sent.flush(JSON.stringify(body));
    expect(await found).toEqual(zone);
  });

  // The match ignores case and takes the space for the underscore in `New_York`.
  it('finds a time zone by a name of two words', async () => {
    const found = outcome(places.findTimezone('new york'));
    const names = ['America/New_York', 'America/Toronto'];
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/timezones.json'))
      .flush(JSON.stringify(names));
    expect(await found).toEqual(['America/New_York']);
  });

  it('gives up on a device that never says where it is', async () => {
    vi.useFakeTimers();
    // This device calls neither callback, so only the service's own time limit can end the wait,
    // within the six seconds that follow.
    vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => undefined } });
    const found = outcome(places.getCurrentLocation());
    await vi.advanceTimersByTimeAsync(6000);
    expect(await found).toEqual({ failure: [] });
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // One degree is the radius times π / 180: 6378.13 km gives 111.319 and 3958.76 miles give
  // 69.093, rounded to two places as text.
  it.each([
    ['km', '111.32'],
    ['mi', '69.09'],
  ] as const)('takes a degree of latitude in %s for %s', (unit, distance) => {
    // The points come in both accepted forms, a pair with the latitude first and an object.
    expect(places.getDistanceBetween([45, -79.38], { lat: 46, lng: -79.38 }, unit)).toBe(distance);
  });
});
