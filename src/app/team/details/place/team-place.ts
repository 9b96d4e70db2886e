import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { Observable, Subscription, catchError, map, of, race, switchMap, take, tap, throwError, timer } from 'rxjs';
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
 * Keeps a team's city, post code and time zone in step with the place chosen for it. Only the answers for the latest
 * choice count.
 */
@Injectable()
export class TeamPlace {
  private readonly form = inject(TEAM_FORM);
  private readonly postCode = this.form.controls.profile.controls.post_code;
  private readonly location = inject(LocationService);
  private readonly records = inject(TeamRecords);
  private readonly city = signal<City | undefined>(undefined);
  /** For where the stored team is; the other two are for where it is to be, and a save waits for them. */
  private locating = Subscription.EMPTY;
  private search = Subscription.EMPTY;
  private zoneSearch = Subscription.EMPTY;
  /** The time zone in the form is still that of another city. */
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

  /** The field is dirty while its code is still to be looked up. */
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

  /** Emits once the form shows the place of a post code that was just typed. Gives up and fails when that takes too long. */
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
   * After a save, the map goes where others have moved the team, unless another place was chosen here meanwhile. Gives
   * the point to start from.
   */
  follow(sent: Partial<Point>, stored: Partial<Point>): Partial<Point> {
    const point = this.point();
    const isMoved = Boolean(stored.lat && stored.lng) && !isThere(stored, sent);
    if (!isMoved || !isThere(sent, { ...point })) return sent;
    this.locate();
    return stored;
  }

  /** A post code that got no answer is looked up anew by the next save. */
  private giveUp(): never {
    const isUnanswered = !this.search.closed;
    this.stop();
    if (isUnanswered) this.postCode.markAsDirty();
    throw [TOO_SLOW];
  }

  /** Shows where a team is that was set up before. */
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

  /** A zone that belongs to another city goes, however the look-up ends. Until then none is missing: a save waits. */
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

/** A failed look-up changes nothing: everything can be chosen by hand too. */
const look = (cities: Observable<City[]>, then: (city: City) => void): Subscription =>
  cities.subscribe({ next: ([city]) => city && then(city), error: warn });

const ended = (search: Subscription) =>
  new Observable<void>((watcher) =>
    search.add(() => {
      watcher.next();
      watcher.complete();
    }),
  );

/** Leaves a field alone that has a value, or that someone is just about to give one. */
function fill<T>(field: FormControl<T>, value: NoInfer<T> | undefined): void {
  if (!field.value && field.pristine && value) field.setValue(value);
}
