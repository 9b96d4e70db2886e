/*
 * Shows the place of an event and unfolds its address and a map on request. Looking up the point
 * for the map doesn't wait for the unfolding: it starts once the page is idle and the location has
 * a place id. A location with neither name nor address hides the whole component.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import locationOn from 'icons/location_on.svg';
import { Icon } from '../../../core/icons/icon';
import { read } from '../../../core/loading/read';
import { whenIdle } from '../../../core/navigation/when-idle';
import { LocationService } from '../../../core/places/location-service';
import { MapView } from '../../../core/places/map-view';
import { EventLocation } from '../../../team/events/event';

/** Where an event takes place, with its address and a map to unfold. */
@Component({
  selector: 'qz-event-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MapView],
  host: { '[hidden]': '!location()?.name && !location()?.address' },
  template: `
    <p class="line">
      <mat-icon [svg]="icons.locationOn" />
      <span>
        {{ location()?.name }}
        <button type="button" class="link not-printed" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
          {{ isOpen() ? 'hide map' : 'see map' }}
        </button>
      </span>
    </p>
    @if (isOpen()) {
      <div class="unfolded">
        <p class="hint">{{ location()?.address }}</p>
        <qz-map
          id="event-display-map"
          class="not-printed"
          [point]="place.value()?.point"
          [label]="location()?.name ?? ''"
          [zoom]="15"
        />
      </div>
    }
  `,
  styleUrl: './line.scss',
  styles: `
    .hint {
      margin: 0 0 8px;
    }
  `,
})
export class EventMap {
  /**
   * May be null or undefined although it is required, so each use of it has to allow for that.
   */
  readonly location = input.required<EventLocation | null | undefined>();

  private readonly places = inject(LocationService);

  protected readonly icons = { locationOn };
  protected readonly isOpen = signal(false);
  /** The maps' library is large, so it loads after the page. */
  private readonly isIdle = signal(false);
  protected readonly place = read({
    // Gives undefined until the page is idle, and also for a missing or empty place id, so there
    // is nothing to look up then. Both signals are read in here, so an event that gets another
    // place leads to a new lookup.
    params: () => (this.isIdle() && this.location()?.google_maps_place_id) || undefined,
    stream: ({ params: id }) => this.places.getPlaceByPlaceId(id),
  });

  constructor() {
    whenIdle(() => this.isIdle.set(true));
  }
}
