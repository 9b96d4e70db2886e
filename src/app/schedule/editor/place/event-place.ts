import { WritableSignal, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { BehaviorSubject, Observable, Subscription, catchError, first, of, switchMap, tap, timeout } from 'rxjs';
import { filled } from '../../../core/fields/filled';
import { LocationService } from '../../../core/places/location-service';
import { Place, PlaceSuggestion } from '../../../core/places/place';
import { EventLocation, TeamEvent } from '../../../team/events/event';
import { EventTimes, inZoneOfPlace } from '../times/event-times';
import { EventCountry } from './event-country';

/** How long a save waits for the place's time zone, in milliseconds. */
const PATIENCE = 5000;

/** Where the event takes place, and with it the zone of its times. */
export class EventPlace {
  private readonly locations = inject(LocationService);

  readonly country: EventCountry;
  /** The address field: a suggestion while its place is looked up, else a text. */
  readonly address: FormControl<PlaceSuggestion | string | null>;
  readonly name: FormControl<string | null>;
  /** A place is chosen, and the address field is locked. */
  readonly isLocked = signal(false);
  readonly showMap = signal(false);
  /** The chosen place could not be loaded. */
  readonly isUnavailable = signal(false);
  readonly location: WritableSignal<EventLocation>;
  readonly hasPlace = computed(() => Boolean(this.location().google_maps_place_id));
  /** The stored event has no chosen place, as those from a calendar. It may stay so until the address is changed. */
  readonly isKept = computed(() => this.location() === this.kept);
  readonly point = computed(() => {
    const { lat, lng } = this.location();
    return this.isLocked() && typeof lat === 'number' && typeof lng === 'number' ? { lat, lng } : null;
  });

  /** Copies of the place's name and address, for programs that read the older fields. */
  private copies: Pick<TeamEvent, 'location' | 'address'> = {};
  private readonly kept: EventLocation | undefined;
  private readonly storedZone: string;
  private readonly isLookingUp = new BehaviorSubject(false);
  private lookUp: Subscription | undefined;
  /** The times as the place was chosen: whatever differs from them was picked later. */
  private timesAtChoice: EventTimes | undefined;

  constructor(
    event: Partial<TeamEvent>,
    readonly zone: WritableSignal<string>,
    private readonly times: WritableSignal<EventTimes>,
  ) {
    const stored = event.event_location ?? {};
    this.storedZone = zone();
    if (event.id !== undefined && !stored.google_maps_place_id) this.kept = stored;
    this.location = signal(stored);
    this.name = new FormControl(stored.name ?? null, this.kept && !stored.name ? [] : filled);
    this.address = new FormControl<PlaceSuggestion | string | null>(stored.address ?? null, () =>
      this.hasPlace() || this.isKept() ? null : { required: true },
    );
    this.country = new EventCountry(this.hasPlace());
    this.address.valueChanges.subscribe((value) => value || this.isKept() || this.forgetPlace());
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

  /** Empties address and name for another place. */
  edit(): void {
    if (!this.isLocked()) return;
    this.unlock();
    this.address.setValue(null);
    this.name.reset();
    this.name.markAsDirty();
  }

  /** Drops the chosen place, unless the text is the stored address again: then nothing was changed. */
  type(text: string): void {
    this.forgetPlace();
    if (!this.kept || text !== (this.kept.address ?? '')) return;
    this.location.set(this.kept);
    this.copies = {};
    this.zone.set(this.storedZone);
    this.address.setValue(text, { emitEvent: false });
  }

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

  /** Emits once no look-up is running. One that takes too long is given up. */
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

  /** Adds what the stored record lacks: it may hold little more than the place's id. */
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

  /** Also goes on when the person leaves, since a save may wait for it. */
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

  /** A place without its time zone can still be saved; one without its address can't. */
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
