import { Injectable, inject } from '@angular/core';
import { Observable, catchError, last, map, of, shareReplay, switchMap, throwError } from 'rxjs';
import { LocationService } from '../../../core/places/location-service';
import { AddressDetails, AddressFailure } from '../../../core/places/place';
import { EventLocation } from '../../../team/events/event';
import { RowFailure, rowFailure } from './schedule-row';

/** Finds the places of a schedule's rows, each only once. Fails with a `RowFailure`. */
@Injectable({ providedIn: 'root' })
export class EventDataService {
  private readonly locations = inject(LocationService);
  private readonly storedAddressLocations = new Map<string, Observable<EventLocation | undefined>>();
  private readonly storedPlaceIdTimezones = new Map<string, Observable<string | undefined>>();

  findEventLocationByAddress(address: string): Observable<EventLocation> {
    return lookUpOnce(this.storedAddressLocations, address, () => this.locate(address)).pipe(
      map((place) => {
        if (!place) throw rowFailure('Could not find location address.');
        return place;
      }),
    );
  }

  /** Nothing, when there is no such place. */
  private locate(address: string): Observable<EventLocation | undefined> {
    if (address.trim() === '') return of(undefined);
    return this.locations.getAddressDetails(address).pipe(
      catchError(({ error, noResults }: AddressFailure) => (noResults ? of(undefined) : failedLookUp(error))),
      switchMap((details) => (details ? this.withTimezone(details) : of(undefined))),
    );
  }

  private withTimezone({ address, googleMapsPlaceId, location }: AddressDetails): Observable<EventLocation> {
    return lookUpOnce(this.storedPlaceIdTimezones, googleMapsPlaceId, () => this.locations.getTimezone(location)).pipe(
      map((timezone) => ({ address, google_maps_place_id: googleMapsPlaceId, ...location, timezone })),
      catchError(() => failedLookUp('Could not find location timezone.')),
    );
  }
}

const failedLookUp = (error: string) => throwError((): RowFailure => ({ error, canRetry: true }));

/**
 * All callers share one look-up, and its answer is kept. One that failed, or that all have left, starts again for the
 * next caller.
 */
function lookUpOnce<T>(stored: Map<string, Observable<T>>, key: string, lookUp: () => Observable<T>): Observable<T> {
  const answer = stored.get(key) ?? lookUp().pipe(shareReplay({ bufferSize: 1, refCount: true }));
  stored.set(key, answer);
  // Only the last value counts: a caller that left at the first would stop the look-up before it is complete.
  return answer.pipe(last());
}
