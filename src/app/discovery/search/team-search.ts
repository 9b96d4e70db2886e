import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { UIRouterGlobals } from '@uirouter/angular';
import { Subject, catchError, filter, finalize, map, merge, of, takeUntil } from 'rxjs';
import { Analytics, Properties } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { read } from '../../core/loading/read';
import { DistanceUnit } from '../../core/places/distance';
import { LocationService } from '../../core/places/location-service';
import { City, Country, Point } from '../../core/places/place';
import { DiscoveryRepository, SearchArea } from './discovery-repository';
import { TeamFilters, describeTeams, passing } from './discovery-team';

export const distances = ['25', '50', '100', '250', '500'];

/** What the visitor looks for, and what was found of it. Only place, distance and unit are asked of the service. */
@Injectable()
export class TeamSearch {
  private readonly repository = inject(DiscoveryRepository);
  private readonly analytics = inject(Analytics);
  private readonly builder = inject(NonNullableFormBuilder);

  /** Country and city hold what was typed until a suggestion is picked. */
  readonly form = this.builder.group({
    activity: (inject(UIRouterGlobals).params['activity'] as string | null) ?? '',
    country: this.builder.control<Country | string>('', Validators.required),
    city: this.builder.control<City | string>('', Validators.required),
    distance: [distances[0], Validators.required],
    unit: this.builder.control<DistanceUnit>('km', Validators.required),
    name: '',
    ability: '',
    gender: '',
  });
  private readonly fields = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
  });

  /** The point that is searched around, and what the City field called it. */
  private readonly place = signal<{ point: Point; name: string } | undefined>(undefined);
  private readonly city = computed(() => textOf(this.fields().city));
  private readonly unit = computed(() => this.fields().unit);
  private readonly locating = signal(true);

  /** The visitor has picked a city: a place that is still being looked up no longer counts. */
  readonly cityPicked = new Subject<void>();
  readonly distance = computed(() => this.fields().distance);
  readonly canIncreaseDistance = computed(() => this.distance() !== distances.at(-1));
  readonly filters = computed((): TeamFilters => {
    const { activity, name, ability, gender } = this.fields();
    return { activity: activity.trim(), name: name.trim(), ability, gender };
  });
  readonly hasCountryAndCity = computed(() => Boolean(textOf(this.fields().country) && this.city()));
  /** Whether the fields still say where the search was. */
  readonly namesPlace = computed(() => this.hasCountryAndCity() && this.city() === this.place()?.name);

  readonly area = computed((): SearchArea | undefined => {
    const place = this.place();
    return place && { point: place.point, distance: this.distance(), unit: this.unit() };
  });
  readonly found = read({
    params: this.area,
    stream: ({ params }) => this.repository.search(params),
    defaultValue: [],
  });
  readonly isBusy = computed(() => this.locating() || this.found.isLoading());

  private readonly wasEmptied = linkedSignal({ source: this.area, computation: () => false });
  /** False before the first search, and after its country or city was emptied. */
  readonly hasResult = computed(() => this.found.isKnown() && (!this.wasEmptied() || this.namesPlace()));
  readonly teams = computed(() => (this.hasResult() ? this.found.value() : []));
  readonly matches = computed(() => new Set(this.teams().filter(passing(this.filters()))));
  readonly sentence = computed(() => {
    const teams = describeTeams(this.matches().size, this.filters());
    return this.hasCountryAndCity() ? `${teams} ${this.distance()} ${this.unit()} from ${this.place()?.name}` : teams;
  });

  constructor() {
    const { country, city } = this.form.controls;
    merge(country.valueChanges, city.valueChanges)
      .pipe(
        filter((value) => textOf(value) === ''),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.wasEmptied.set(true));
    inject(LocationService)
      .getCurrentLocation()
      .pipe(
        catchError(() => of([])),
        takeUntil(this.cityPicked),
        finalize(() => this.locating.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe(([here]) => this.startAt(here));
  }

  onCitySelect({ point, displayName }: City): void {
    this.cityPicked.next();
    this.place.set({ point, name: displayName });
  }

  /** Searches at a place that nobody typed. */
  moveTo({ country = { name: '', code: '' }, locality, point }: City): void {
    this.form.patchValue({ country, city: locality });
    this.place.set({ point, name: locality });
  }

  /** A distance that isn't on the list, as a saved search may have, gives way to the first. */
  increaseSearchDistance(): void {
    this.form.patchValue({ distance: distances[distances.indexOf(this.distance()) + 1] });
    this.track(AnalyticsEvents.increaseDistance);
  }

  track(event: string, more: Properties = {}): void {
    const { country, distance, unit } = this.fields();
    this.analytics.record(event, {
      ...this.filters(),
      country,
      city: this.city(),
      distance,
      distanceUnit: unit,
      ...more,
    });
  }

  /** The device's position doesn't replace what the visitor has begun to type. */
  private startAt(here: City | undefined): void {
    if (!here || this.city() || textOf(this.fields().country)) return;
    this.moveTo(here);
    this.track(AnalyticsEvents.searched);
  }
}

function textOf(value: Country | City | string): string {
  if (typeof value === 'string') return value.trim();
  return 'displayName' in value ? value.displayName : value.name;
}
