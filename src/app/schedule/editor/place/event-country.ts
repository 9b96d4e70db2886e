/*
 * Decides in which country places are searched: the one a person picked, else that of the event's
 * own place, else a usual one found from the profile, the team or the current location.
 */
import { computed, inject, signal } from '@angular/core';
import { Observable, map, of } from 'rxjs';
import { read, readList } from '../../../core/loading/read';
import { LocationService } from '../../../core/places/location-service';
import { Country } from '../../../core/places/place';
import { countryName } from '../../../team/team';
import { TeamStore } from '../../../team/team-store';

/** The country in which places are searched. Nothing of it is stored with the event. */
export class EventCountry {
  private readonly locations = inject(LocationService);
  private readonly store = inject(TeamStore);

  /** The country of the event's own place. */
  readonly ofPlace = signal<Country | undefined>(undefined);
  readonly picked = signal<Country | undefined>(undefined);

  readonly countries = readList(() => this.locations.getCountries());

  private readonly usual = read({
    // Undefined while the list is empty, because `findUsual` has to look up the team's country in
    // it.
    params: () => (this.countries.value().length > 0 ? this.countries.value() : undefined),
    stream: ({ params: countries }) => this.findUsual(countries),
  });

  readonly country = computed(() => this.picked() ?? this.ofPlace() ?? this.usual.value());

  constructor(private readonly hasPlace: boolean) {}

  private findUsual(countries: Country[]): Observable<Country | undefined> {
    const { version, lat, lng } = this.store.profile();
    // Compares with undefined because a coordinate of 0 is valid.
    if (version && lat !== undefined && lng !== undefined) {
      return this.locations.getLatlngDetails(lat, lng, true).pipe(map(([city]) => city?.country));
    }
    const name = countryName(this.store.team().country);
    const known = countries.find((one) => one.name === name);
    // The current location is asked for only if the team's country has a name that isn't in the
    // list and the event has no place yet.
    if (!name || known || this.hasPlace) return of(known);
    return this.locations.getCurrentLocation().pipe(map(([city]) => city?.country));
  }
}
