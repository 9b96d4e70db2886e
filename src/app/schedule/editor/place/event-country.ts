import { computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Observable, catchError, map, of } from 'rxjs';
import { LocationService } from '../../../core/places/location-service';
import { Country } from '../../../core/places/place';
import { countryName } from '../../../team/team';
import { TeamStore } from '../../../team/team-store';

/** The country in which places are searched. Nothing of it is stored with the event. */
export class EventCountry {
  private readonly locations = inject(LocationService);
  private readonly store = inject(TeamStore);

  /** The event's own place lies there. */
  readonly ofPlace = signal<Country | undefined>(undefined);
  readonly picked = signal<Country | undefined>(undefined);

  readonly list = rxResource({ stream: () => this.locations.getCountries() });
  readonly countries = computed(() => (this.list.hasValue() ? this.list.value() : []));

  private readonly usual = rxResource({
    params: () => (this.countries().length > 0 ? this.countries() : undefined),
    stream: ({ params: countries }) => this.findUsual(countries).pipe(catchError(() => of(undefined))),
  });

  readonly country = computed(() => this.picked() ?? this.ofPlace() ?? this.usual.value());

  constructor(private readonly hasPlace: boolean) {}

  private findUsual(countries: Country[]): Observable<Country | undefined> {
    const { version, lat, lng } = this.store.profile();
    if (version && lat !== undefined && lng !== undefined) {
      return this.locations.getLatlngDetails(lat, lng, true).pipe(map(([city]) => city?.country));
    }
    const name = countryName(this.store.team().country);
    const known = countries.find((one) => one.name === name);
    if (!name || known || this.hasPlace) return of(known);
    return this.locations.getCurrentLocation().pipe(map(([city]) => city?.country));
  }
}
