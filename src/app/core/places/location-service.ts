/*
 * Looks up cities, places, addresses and time zones, and gives the answers as observables of plain
 * objects. Questions to the geocoder and the places library run through `ask`, which loads the
 * library on subscription and reduces a rejection to a status string. Time zones come from an HTTP
 * request through `Server` instead, but a bad status in the answer becomes an error in the same
 * way. Countries and time zone names are filtered here from static lists. Address details and time
 * zones first wait for their turn in a throttle.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, defer, map, of, shareReplay, switchMap, throwError, timeout } from 'rxjs';
import { outside } from '../pipeline/request-options';
import { Server } from '../requests/server';
import { staticList } from '../requests/static-list';
import { injectSettings } from '../settings/settings';
import { NameMatcher } from '../suggestions/name-matcher';
import { searchable } from '../text/searchable';
import { citiesFrom, nearest } from './cities';
import { DistanceUnit, distanceBetween } from './distance';
import { MapsLibraries, MapsLibrary } from './maps-library';
import { AddressDetails, AddressFailure, City, Country, Place, PlaceSuggestion, Point } from './place';
import { RequestThrottle } from './request-throttle';

const NO_RESULTS = 'ZERO_RESULTS';
/**
 * Milliseconds for finding the position and geocoding it, taken together.
 */
const POSITION_TIMEOUT = 6000;

/**
 * All look-ups of places. If there is no such place, the result is empty. A failed look-up fails with the maps
 * service's status, unless a method says otherwise. No screen uses `getCountryGeometry` and `getPlaces` yet.
 */
@Injectable({ providedIn: 'root' })
export class LocationService {
  private readonly server = inject(Server);
  private readonly settings = injectSettings();
  private readonly maps = inject(MapsLibrary);
  /**
   * Separate from the time zones' throttle, so that a burst of addresses doesn't hold up time
   * zones.
   */
  private readonly locationBuffer = new RequestThrottle();
  private readonly timezoneBuffer = new RequestThrottle();
  private readonly countries = staticList<Country>('countries');
  /**
   * Subscribers share one matcher instead of building it for each search. If the last one leaves
   * before the list has completed, the next starts anew.
   */
  private readonly timezones = staticList<string>('timezones').pipe(
    map((names) => new NameMatcher(names)),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  getCountries(prefix = ''): Observable<Country[]> {
    const start = searchable(prefix);
    return this.countries.pipe(map((all) => all.filter(({ name }) => searchable(name).startsWith(start))));
  }

  /** Cities for a typed name, address or postal code; within the country, if one is given. */
  getCities(text: string, country?: Partial<Country>): Observable<City[]> {
    if (text.trim() === '') return of([]);
    // Without a code there is no restriction, even if the country has a name. `region` only
    // favours a country's results; `componentRestrictions` excludes the others.
    const within = country?.code
      ? { region: country.code, componentRestrictions: { country: country.code } }
      : undefined;
    return this.geocode({ address: text, ...within }).pipe(
      map((results) => citiesFrom(results, text)),
      emptyWithoutResults(),
    );
  }

  getLatlngDetails(lat: number, lng: number, closest = false): Observable<City[]> {
    return this.geocode({ location: { lat, lng } }).pipe(
      map((results) => citiesFrom(results)),
      map((cities) => (closest ? nearest(cities, { lat, lng }) : cities)),
      emptyWithoutResults(),
    );
  }

  /** Cities at the device's position. Fails with an empty list when that can't be had soon. */
  getCurrentLocation(): Observable<City[]> {
    // The timeout stands after the geocoding, so a slow answer to either step ends the wait.
    // Whatever goes wrong, be it a refusal, the timeout or a geocoder status, the caller gets `[]`
    // as the error and not as a value.
    return devicePosition().pipe(
      switchMap(({ coords }) => this.geocode({ location: { lat: coords.latitude, lng: coords.longitude } })),
      timeout(POSITION_TIMEOUT),
      map((results) => citiesFrom(results)),
      catchError(() => throwError(() => [])),
    );
  }

  /** What an address text stands for. Fails with an `AddressFailure`. */
  getAddressDetails(address: string): Observable<AddressDetails> {
    // Only the first result counts. `geocode` sends nothing before it is subscribed to, which is
    // why the throttle can hold it back.
    return this.locationBuffer.throttleRequest(this.geocode({ address })).pipe(
      map(([{ formatted_address, place_id, geometry }]) => ({
        address: formatted_address,
        googleMapsPlaceId: place_id,
        location: geometry.location.toJSON(),
      })),
      catchError((status) => {
        // `status` is the string from `ask`: "ZERO_RESULTS" sets `noResults`, while
        // "OVER_QUERY_LIMIT" leaves it false and gives the general text.
        const noResults = status === NO_RESULTS;
        const error = noResults ? 'Could not find location address.' : 'The address could not be looked up.';
        return throwError((): AddressFailure => ({ error, noResults }));
      }),
    );
  }

  getCountryGeometry({ name, code }: Country): Observable<google.maps.GeocoderGeometry | undefined> {
    return this.geocode({ address: name, region: code }).pipe(map(([result]) => result?.geometry));
  }

  /** Places for a whole question such as "rinks in Halifax"; near the country, if its bounds are known. */
  getPlaces(text: string, country?: Country): Observable<{ name: string; point: Point }[]> {
    // `placeFrom` needs `location` and would throw without it. The address components can stay
    // out, because the result has no country.
    const fields = ['displayName', 'formattedAddress', 'location'];
    return this.ask('places', ({ Place }) =>
      Place.searchByText({ textQuery: text, fields, locationBias: country?.bounds }),
    ).pipe(
      map(({ places }) => places.map(placeFrom)),
      map((places) =>
        places.map((place) => ({ name: `${place.name}, ${place.formatted_address}`, point: place.point })),
      ),
    );
  }

  /** Venues and addresses to choose from while someone types; within the country, if one is given. */
  findPlaces(text: string, country?: Country): Observable<PlaceSuggestion[]> {
    if (text.trim() === '') return of([]);
    // Undefined without a country, which leaves the search unrestricted.
    const includedRegionCodes = country && [country.code];
    // A suggestion without a `placePrediction` has no place id to look up later, so `flatMap`
    // drops it by giving an empty array.
    return this.ask('places', ({ AutocompleteSuggestion }) =>
      AutocompleteSuggestion.fetchAutocompleteSuggestions({ input: text, includedRegionCodes }),
    ).pipe(
      map(({ suggestions }) =>
        suggestions.flatMap(({ placePrediction }) =>
          placePrediction ? { place_id: placePrediction.placeId, description: placePrediction.text.text } : [],
        ),
      ),
    );
  }

  getPlaceByPlaceId(id: string): Observable<Place> {
    // `addressComponents` is what lets `placeFrom` fill in the country.
    const fields = ['displayName', 'formattedAddress', 'location', 'addressComponents'];
    return this.ask('places', ({ Place }) => new Place({ id }).fetchFields({ fields })).pipe(
      map(({ place }) => placeFrom(place)),
    );
  }

  /** The time zone's name now, or nothing where there is none. */
  getTimezone(place?: Point | Pick<City, 'point'>): Observable<string | undefined> {
    if (!place) return of('');
    // A city carries its coordinates in `point`; a bare point has them itself.
    const { lat, lng } = 'point' in place ? place.point : place;
    // `defer` builds the request when the throttle lets it go. Otherwise its timestamp would be
    // that of the call, seconds too early after a wait.
    return this.timezoneBuffer.throttleRequest(defer(() => this.requestTimezone(`${lat},${lng}`)));
  }

  /** Names of time zones that resemble the text, best first: "new york" finds "America/New_York". */
  findTimezone(text: string): Observable<string[]> {
    // Zone names have underscores for spaces, so "new york" is matched as "new_york".
    return this.timezones.pipe(map((names) => names.matches(text.replaceAll(' ', '_'))));
  }

  /** With two decimals. */
  getDistanceBetween([lat, lng]: [number, number], there: Point, unit: DistanceUnit = 'km'): string {
    // The first position is a pair, latitude first. A distance of 5 gives "5.00".
    return distanceBetween({ lat, lng }, there, unit).toFixed(2);
  }

  private requestTimezone(location: string): Observable<string | undefined> {
    return this.server
      .get(`${this.settings.mapsURL}/maps/api/timezone/json`, {
        params: { location, timestamp: Math.floor(Date.now() / 1000), key: this.settings.googleBrowserApiKey },
        context: outside(),
      })
      .record<{ status: string; timeZoneId?: string }>()
      .pipe(
        map(({ status, timeZoneId }) => {
          // The service reports its failures inside an answer that HTTP counts as a success, so
          // they are thrown here. "ZERO_RESULTS" passes, and the missing `timeZoneId` then gives
          // undefined.
          if (status !== 'OK' && status !== NO_RESULTS) throw status;
          return timeZoneId;
        }),
      );
  }

  private geocode(request: google.maps.GeocoderRequest): Observable<google.maps.GeocoderResult[]> {
    return this.ask('geocoding', ({ Geocoder }) => new Geocoder().geocode(request)).pipe(map(({ results }) => results));
  }

  /**
   * Nothing is loaded or asked before someone subscribes, and a second subscription asks again.
   * Unsubscribing only ignores the answer, because a promise can't be cancelled.
   */
  private ask<L extends keyof MapsLibraries, T>(
    library: L,
    question: (library: MapsLibraries[L]) => Promise<T>,
  ): Observable<T> {
    // Errors of the maps service carry their status in `code`. One without it, such as a script
    // that didn't load, becomes "ERROR", so callers can compare strings in either case.
    return defer(() => this.maps.load(library).then(question)).pipe(
      catchError((failure: { code?: string }) => throwError(() => failure.code ?? 'ERROR')),
    );
  }
}

/**
 * Goes last in a pipe: a place that doesn't exist becomes an empty list, and other failures pass
 * on unchanged.
 */
const emptyWithoutResults = <T>() =>
  catchError<T[], Observable<T[]>>((status) => (status === NO_RESULTS ? of([]) : throwError(() => status)));

/**
 * Asks the browser anew on each subscription and gives one position. An answer that comes after
 * the timeout is ignored, since the subscriber has left by then.
 */
function devicePosition(): Observable<GeolocationPosition> {
  return new Observable((position) =>
    navigator.geolocation.getCurrentPosition(
      (found) => {
        position.next(found);
        position.complete();
      },
      (refusal) => position.error(refusal),
    ),
  );
}

/**
 * `location` must be among the fetched fields; missing texts become empty ones.
 */
function placeFrom({
  id,
  displayName,
  formattedAddress,
  location,
  addressComponents,
}: google.maps.places.Place): Place {
  // Undefined if the components weren't fetched or none is a country. For Canada, the long text
  // "Canada" becomes the name and the short text "CA" the code.
  const country = addressComponents?.find(({ types }) => types.includes('country'));
  return {
    place_id: id,
    name: displayName ?? '',
    formatted_address: formattedAddress ?? '',
    point: (location as google.maps.LatLng).toJSON(),
    country: country && { name: country.longText ?? '', code: country.shortText ?? '' },
  };
}
