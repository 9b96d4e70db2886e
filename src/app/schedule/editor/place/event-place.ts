import { WritableSignal, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { BehaviorSubject, Observable, Subscription, catchError, first, of, switchMap, tap, timeout } from 'rxjs';
import { filled } from '../../../core/fields/filled';
import { LocationService } from '../../../core/places/location-service';
import { Place, PlaceSuggestion } from '../../../core/places/place';
import { EventLocation, TeamEvent } from '../../../team/events/event';
import { EventTimes, inZoneOfPlace } from '../times/event-times';
import { EventCountry } from './event-country';

/** How long a save waits for the place's time zone. */
const PATIENCE = 5000;

/** Where the event takes place, and with it the zone of its times. */
export class EventPlace {
  private readonly locations = inject(LocationService);

  readonly country: EventCountry;
  /** Names the place: a suggestion while it is looked up, else its address. */
  readonly address: FormControl<PlaceSuggestion | string | null>;
  readonly name: FormControl<string | null>;
  /** The address holds a chosen place and takes no other. */
  readonly isLocked = signal(false);
  readonly showMap = signal(false);
  /** The chosen place itself could not be had. */
  readonly isUnavailable = signal(false);
  readonly location: WritableSignal<EventLocation>;
  readonly hasPlace = computed(() => Boolean(this.location().google_maps_place_id));
  /** A stored event may lack a place that was chosen, as a calendar's do. It need not have one until that is changed. */
  readonly isKept = computed(() => this.location() === this.kept);
  readonly point = computed(() => {
    const { lat, lng } = this.location();
    return this.isLocked() && typeof lat === 'number' && typeof lng === 'number' ? { lat, lng } : null;
  });

  /** The place's name and address once more, as older readers of the record know them. */
  private copies: Pick<TeamEvent, 'location' | 'address'> = {};
  private readonly kept: EventLocation | undefined;
  private readonly isLookingUp = new BehaviorSubject(false);
  private lookUp: Subscription | undefined;
  /** The times when the look-up began: what differs from them was picked since. */
  private timesAtChoice: EventTimes | undefined;

  constructor(
    event: Partial<TeamEvent>,
    readonly zone: WritableSignal<string>,
    private readonly times: WritableSignal<EventTimes>,
  ) {
    const stored = event.event_location ?? {};
    if (event.id !== undefined && !stored.google_maps_place_id) this.kept = stored;
    this.location = signal(stored);
    this.name = new FormControl(stored.name ?? null, this.kept && !stored.name ? [] : filled);
    this.address = new FormControl<PlaceSuggestion | string | null>(stored.address ?? null, () =>
      this.hasPlace() || this.isKept() ? null : { required: true },
    );
    this.country = new EventCountry(this.hasPlace());
    this.address.valueChanges.subscribe((value) => value || this.forgetPlace());
    if (stored.google_maps_place_id) this.findStored(stored.google_maps_place_id);
  }

  get isEdited(): boolean {
    return this.name.dirty || this.address.dirty;
  }

  choose({ place_id }: PlaceSuggestion): void {
    this.lock();
    this.location.set({});
    this.isUnavailable.set(false);
    this.find(
      this.locations.getPlaceByPlaceId(place_id).pipe(
        tap((place) => this.take(place)),
        switchMap(() => this.findZone()),
      ),
    );
  }

  /** Makes room for another place, with a name of its own. */
  edit(): void {
    if (!this.isLocked()) return;
    this.unlock();
    this.address.setValue(null);
    this.name.reset();
    this.name.markAsDirty();
  }

  /** From the first letter typed in its stead. */
  forgetPlace(): void {
    this.stopLookingUp();
    this.location.set({});
    this.showMap.set(false);
    this.address.markAsDirty();
    this.address.updateValueAndValidity({ emitEvent: false });
  }

  toggleMap(): void {
    this.showMap.update((shown) => !shown);
    if (this.showMap() && this.point()) this.find(this.findZone());
  }

  /** Ends once no look-up runs; one that takes too long is given up. */
  settled(): Observable<unknown> {
    return this.isLookingUp.pipe(
      first((looking) => !looking),
      timeout({ first: PATIENCE, with: () => of(this.giveUp()) }),
    );
  }

  record(): Partial<TeamEvent> {
    const name = this.name.value || undefined;
    if (this.isKept() && name === (this.location().name ?? undefined)) return {};
    return { ...this.copies, event_location: { ...this.location(), name, timezone: this.zone() } };
  }

  private findStored(id: string): void {
    this.lock();
    this.lookUp = this.locations.getPlaceByPlaceId(id).subscribe({
      next: (place) => {
        this.country.ofPlace.set(place.country);
        this.complete(place);
      },
      error: () => this.reopen(),
    });
  }

  /** The record may hold little more than the place's id. */
  private complete({ formatted_address, point }: Place): void {
    const address = this.location().address || formatted_address;
    this.location.update((stored) => ({ ...stored, ...(this.point() ?? point), address }));
    this.address.setValue(address, { emitEvent: false });
  }

  private take(place: Place): void {
    const { name, formatted_address: address, point } = place;
    this.location.set({ google_maps_place_id: place.place_id, address, ...point });
    this.copies = { location: name, address };
    this.address.setValue(address);
    if (!this.name.value) this.name.setValue(name);
    this.showMap.set(true);
  }

  private findZone(): Observable<string | undefined> {
    return this.locations.getTimezone(this.point() ?? undefined).pipe(catchError(() => of(undefined)));
  }

  /** Runs on when the person leaves: a save may wait for it. */
  private find(zone: Observable<string | undefined>): void {
    this.lookUp?.unsubscribe();
    this.timesAtChoice ??= this.times();
    this.isLookingUp.next(true);
    this.lookUp = zone.subscribe({
      next: (found) => {
        if (found) this.setTimezone(found);
        this.stopLookingUp();
      },
      error: () => this.giveUp(),
    });
  }

  /** Without its zone a place still counts; without its address it doesn't. */
  private giveUp(): void {
    this.stopLookingUp();
    if (this.hasPlace()) return;
    this.reopen();
    this.isUnavailable.set(true);
  }

  private reopen(): void {
    this.unlock();
    this.address.setValue(null, { emitEvent: false });
  }

  private setTimezone(zone: string): void {
    const atChoice = this.timesAtChoice ?? this.times();
    this.times.update((times) => inZoneOfPlace(times, atChoice, this.zone(), zone));
    this.zone.set(zone);
  }

  private stopLookingUp(): void {
    this.lookUp?.unsubscribe();
    this.timesAtChoice = undefined;
    this.isLookingUp.next(false);
  }

  private lock(): void {
    this.isLocked.set(true);
    this.address.disable({ emitEvent: false });
  }

  private unlock(): void {
    this.isLocked.set(false);
    this.address.enable({ emitEvent: false });
  }
}
