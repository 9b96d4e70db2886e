import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { Observable, Subscription, catchError, map, of, race, switchMap, take, tap, throwError, timer } from 'rxjs';
import { refusal } from '../../../core/failures/failure';
import { LocationService } from '../../../core/places/location-service';
import { City, Country, Point } from '../../../core/places/place';
import { same } from '../../../core/saving/differences';
import { countryName } from '../../team';
import { TeamRecords } from '../../team-records';
import { TEAM_FORM } from '../team-form';

const NEAR = 12;
const FAR = 7;
const PATIENCE = 10_000;
const TOO_SLOW = 'The location could not be looked up in time. Please check it and save again.';

/**
 * Keeps a team's city, post code and time zone in step with the place that is chosen for it. A newer choice cancels the
 * look-ups for the one before.
 */
@Injectable()
export class TeamPlace {
  private readonly form = inject(TEAM_FORM);
  private readonly postCode = this.form.controls.profile.controls.post_code;
  private readonly location = inject(LocationService);
  private readonly records = inject(TeamRecords);
  private readonly city = signal<City | undefined>(undefined);
  /** Looks up the stored place. The searches below are for a newly chosen one, and a save waits for them. */
  private locating = Subscription.EMPTY;
  private search = Subscription.EMPTY;
  private zoneSearch = Subscription.EMPTY;
  /** The time zone in the form belongs to the city before. */
  private isZoneBehind = false;

  readonly point = signal<Point | undefined>(undefined);
  readonly label = computed(() => this.city()?.displayName ?? "Sorry, can't find that location.");
  readonly zoom = computed(() => (this.city() && !this.city()?.postalCode ? FAR : NEAR));
  /** The team's place was looked for and not found. */
  readonly couldNotGeolocate = signal(false);

  readonly findCountry = (text: string) => this.location.getCountries(text);
  readonly findCity = (text: string) => this.location.getCities(text, this.country);
  readonly findTimezone = (text: string) => this.location.findTimezone(text);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.locating.unsubscribe());
    if (this.records.team().id) this.locate();
  }

  onCountrySelect(): void {
    this.stop();
    this.form.patchValue({ team: { city: '', province: '', time_zone: '' }, profile: { post_code: '' } });
  }

  onCitySelect(city: City): void {
    this.stop();
    this.form.patchValue({ team: { time_zone: '' } });
    this.moveTo(city);
  }

  /** Looks up the post code if it was typed since the last look-up: the field is dirty until then. */
  onPostCodeSelect(): void {
    if (!this.postCode.dirty) return;
    this.postCode.markAsPristine({ onlySelf: true });
    this.search.unsubscribe();
    this.search = look(this.findCity(this.postCode.value), (city) => this.moveTo(city));
  }

  /** A time zone picked by hand isn't replaced by one that is still being looked up. */
  onTimezoneSelect(): void {
    this.isZoneBehind = false;
    this.zoneSearch.unsubscribe();
  }

  /** Emits once the form shows the place of a newly typed post code. Fails when that takes too long. */
  settled(): Observable<unknown> {
    this.onPostCodeSelect();
    const tooSlow = timer(PATIENCE).pipe(map(() => false));
    const found = ended(this.search).pipe(
      switchMap(() => ended(this.zoneSearch)),
      map(() => true),
    );
    return race(found, tooSlow).pipe(
      take(1),
      tap((isFound) => isFound || this.giveUp()),
    );
  }

  /**
   * After a save: if others have moved the team meanwhile, the map follows, unless the person has chosen another place.
   * Gives the point with which the next edit is compared.
   */
  follow(sent: Partial<Point>, stored: Partial<Point>): Partial<Point> {
    const point = this.point();
    const isMoved = Boolean(stored.lat && stored.lng) && !isThere(stored, sent);
    if (!isMoved || !isThere(sent, { ...point })) return sent;
    this.locate();
    return stored;
  }

  /** Stops the look-ups. An unanswered post code is looked up again by the next save. */
  private giveUp(): never {
    const isUnanswered = !this.search.closed;
    this.stop();
    if (isUnanswered) this.postCode.markAsDirty();
    throw refusal(TOO_SLOW);
  }

  /** Shows where the stored team is. */
  private locate(): void {
    this.locating.unsubscribe();
    const { lat, lng } = this.records.profile();
    const { city, province, country } = this.records.team();
    if (lat && lng) {
      this.point.set({ lat, lng });
      this.locating = look(this.location.getLatlngDetails(lat, lng, true), (nearest) => this.fillGaps(nearest));
      return;
    }
    const address = [city, province, countryName(country)].filter(Boolean).join(', ');
    const cities = city ? this.location.getCities(address) : this.location.getCurrentLocation();
    const found = cities.pipe(
      catchError((failure: unknown) => (city ? throwError(() => failure) : of([]))),
      tap(({ length }) => this.couldNotGeolocate.set(length === 0)),
    );
    this.locating = look(found, (there) => this.fillGaps(there));
  }

  private stop(): void {
    this.postCode.markAsPristine({ onlySelf: true });
    this.locating.unsubscribe();
    this.search.unsubscribe();
    this.zoneSearch.unsubscribe();
  }

  private moveTo(city: City): void {
    const { team } = this.form.getRawValue();
    this.zoneSearch.unsubscribe();
    this.isZoneBehind = team.city !== city.locality || team.province !== (city.province ?? '');

    this.locating.unsubscribe();
    this.point.set(city.point);
    this.city.set(city);
    this.couldNotGeolocate.set(false);
    this.form.patchValue({
      team: { city: city.locality, province: city.province ?? '', country: city.country ?? '' },
      profile: { post_code: city.postalCode ?? '' },
    });
    this.findZone(city);
  }

  private fillGaps(city: City): void {
    const { team } = this.form.controls;
    const { country, time_zone } = team.controls;
    this.point.update((point) => point ?? city.point);
    this.city.set(city);
    fill(team.controls.city, city.locality);
    fill(team.controls.province, city.province);
    fill(this.postCode, city.postalCode);
    if (country.value === city.country?.name) country.setValue(city.country);
    else fill(country, city.country);
    if (!time_zone.value) this.findZone(city);
  }

  /** Looks up a city's time zone. A save waits for it; if it fails, the zone of the city before is cleared. */
  private findZone(city: City): void {
    const { time_zone } = this.form.controls.team.controls;
    this.zoneSearch.unsubscribe();
    this.zoneSearch = this.location
      .getTimezone(city)
      .subscribe({ next: (zone) => zone && this.setZone(zone), error: warn });
    if (!this.zoneSearch.closed) time_zone.setErrors(null);
    this.zoneSearch.add(() => (this.isZoneBehind ? this.setZone('') : time_zone.updateValueAndValidity()));
  }

  private setZone(time_zone: string): void {
    this.isZoneBehind = false;
    this.form.patchValue({ team: { time_zone } });
  }

  private get country(): Country | undefined {
    const { country } = this.form.controls.team.getRawValue();
    return typeof country === 'object' && country ? country : undefined;
  }
}

const isThere = (one: Partial<Point>, other: Partial<Point>) => same(one.lat, other.lat) && same(one.lng, other.lng);

const warn = (failure: unknown) => console.warn('A place could not be looked up', failure);

/** Looks up cities and uses the first. A failure changes nothing, as everything can be filled in by hand. */
const look = (cities: Observable<City[]>, then: (city: City) => void): Subscription =>
  cities.subscribe({ next: ([city]) => city && then(city), error: warn });

const ended = (search: Subscription) =>
  new Observable<void>((watcher) =>
    search.add(() => {
      watcher.next();
      watcher.complete();
    }),
  );

/** Sets a field, unless it has a value or the person has touched it. */
function fill<T>(field: FormControl<T>, value: NoInfer<T> | undefined): void {
  if (!field.value && field.pristine && value) field.setValue(value);
}
