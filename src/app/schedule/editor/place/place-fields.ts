/*
 * Edits the location of an event through the `EventPlace` it is given, which holds the address,
 * the name, the country and the state of the map. Typed text goes to `place().type`, the
 * suggestions come from `LocationService`, and a picked one goes to `place().choose`. The one
 * piece of state kept here is `choosesCountry`, which swaps the address field for the country list
 * and back. That swap replaces elements of the page, so the autocomplete trigger exists only while
 * the address field is shown, and the focus has to be moved by hand after each swap.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { MatButtonModule } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { MatTooltip } from '@angular/material/tooltip';
import map from 'icons/map.svg';
import { FormFields } from '../../../core/fields/form-fields';
import { Icon } from '../../../core/icons/icon';
import { Loading } from '../../../core/loading/loading';
import { LocationService } from '../../../core/places/location-service';
import { MapView } from '../../../core/places/map-view';
import { PlaceSuggestion } from '../../../core/places/place';
import { Suggestions } from '../../../core/suggestions/suggestions';
import { EventPlace } from './event-place';

/** Where the event takes place: its address within a country, its name, and a map. */
@Component({
  selector: 'qz-place-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FormFields,
    Icon,
    Loading,
    MapView,
    MatButtonModule,
    MatSelectModule,
    MatTooltip,
    ReactiveFormsModule,
    Suggestions,
  ],
  host: { class: 'stack' },
  template: `
    <div class="fields">
      <div>
        @if (choosesCountry()) {
          <mat-form-field>
            <mat-label>Country:</mat-label>
            <mat-select required [value]="place().country.country()?.code" (valueChange)="pickCountry($event)">
              @for (country of place().country.countries.value(); track country.code) {
                <mat-option [value]="country.code">{{ country.name }}</mat-option>
              }
            </mat-select>
          </mat-form-field>
          <qz-loading [of]="place().country.countries" what="The countries" />
          <button matButton type="button" (click)="showCountries(false)">Done</button>
        } @else {
          <mat-form-field>
            <mat-label>Location Address</mat-label>
            <button
              #edit
              matPrefix
              matButton
              type="button"
              class="edit"
              [class.holds-place]="place().isLocked() || place().hasPlace()"
              (click)="place().edit(); address.focus()"
            >
              Edit
            </button>
            <input
              #address
              matInput
              pickOnly
              [required]="!place().isKept()"
              [formControl]="place().address"
              [placeholder]="place().location().address ?? 'Required: Event Location Address'"
              [qzSuggestions]="findPlaces"
              [shownAs]="description"
              (input)="type(address.value)"
              (picked)="place().choose($event); edit.focus()"
            />
            <button
              matIconSuffix
              matIconButton
              type="button"
              aria-label="Toggle Map"
              matTooltip="Toggle Map"
              [attr.aria-pressed]="place().showMap()"
              [class.holds-place]="place().showMap()"
              (click)="$event.stopPropagation(); place().toggleMap()"
            >
              <mat-icon [svg]="icons.map" />
            </button>
            @if (place().isUnavailable()) {
              <mat-error>This place could not be loaded. Please choose it again.</mat-error>
            } @else {
              <mat-error>Please choose the address from the suggestions.</mat-error>
            }
          </mat-form-field>
          <p class="hint">
            @if (place().country.country(); as country) {
              Event not in {{ country.name }}?
            }
            <button type="button" class="link" (click)="showCountries(true)">Choose a different country.</button>
          </p>
        }
      </div>
      <mat-form-field>
        <mat-label>Location Name</mat-label>
        <input matInput placeholder="Required: Event Location Name" [formControl]="place().name" />
        <mat-hint>
          By default this is filled from the location address. But you can add any information such as the name of the
          rink or field.
        </mat-hint>
      </mat-form-field>
    </div>
    @if (place().showMap()) {
      <qz-map id="event-edit-map" [label]="place().name.value ?? ''" [point]="place().point()" [zoom]="16" />
    }
  `,
  styles: `
    mat-form-field {
      --mat-form-field-outlined-disabled-input-text-color: var(--mat-sys-on-surface);
      --mat-form-field-outlined-disabled-label-text-color: var(--mat-sys-on-surface-variant);
      width: 100%;
    }

    input {
      text-overflow: ellipsis;
    }
    .edit {
      --mat-button-text-container-height: 32px;
      margin: 0 8px;
    }

    .holds-place {
      background: var(--mat-sys-secondary-container);
    }

    p {
      margin: 4px 16px 0;
      font: var(--mat-sys-body-small);

      button {
        padding-block: 4px;
      }
    }
  `,
})
export class PlaceFields {
  /**
   * The parent owns this object, and the fields write straight into it, so there is no output that
   * reports a change.
   */
  readonly place = input.required<EventPlace>();

  protected readonly icons = { map };
  /**
   * False shows the address field and true the country list. Change it through `showCountries`, as
   * setting it alone would lose the focus together with the button that had it.
   */
  protected readonly choosesCountry = signal(false);
  /**
   * An arrow function, because the template hands it over as a value and `this` must stay bound.
   * The country is read anew for each search, so a country picked later counts from the next
   * search on. It can be undefined.
   */
  protected readonly findPlaces = (text: string) => this.locations.findPlaces(text, this.place().country.country());
  protected readonly description = (suggestion: PlaceSuggestion) => suggestion.description;
  /**
   * A required query throws when it finds nothing. Read it only while the address field is on the
   * page, not while the countries are listed.
   */
  private readonly list = viewChild.required(MatAutocompleteTrigger);
  private readonly locations = inject(LocationService);
  private readonly injector = inject(Injector);
  /**
   * The component's own element, so that the search for what to focus stays within these fields.
   */
  private readonly fields = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Runs for each input event of the address field, which also guarantees that `list` can be read
   * here. The text is passed on first, so that `isKept` is asked about the place as it is after
   * this input.
   */
  protected type(text: string): void {
    this.place().type(text);
    // The open list would empty the field, as nothing was picked from it.
    if (this.place().isKept()) this.list().closePanel();
  }

  /**
   * The list emits only a code, while the place needs the whole country, so the code is looked up
   * among the loaded countries.
   */
  protected pickCountry(code: string): void {
    const { countries, picked } = this.place().country;
    // Picking "CA" stores the country whose code is "CA". A code that is not in the list stores
    // undefined.
    picked.set(countries.value().find((country) => country.code === code));
    // A pick closes the list at once, so "Done" is for leaving it without a pick.
    this.showCountries(false);
  }

  /** The pressed button disappears, so the focus moves to what replaces it. */
  protected showCountries(shown: boolean): void {
    // This only schedules a new render. Until then the old elements are still on the page, so a
    // search for the new ones right here would find the wrong button or nothing.
    this.choosesCountry.set(shown);
    // The first match in page order gets the focus: the country list when it is shown, otherwise
    // the "Edit" button of the address field. The injector is passed along because this runs from
    // a click or a pick, outside of an injection context, where `afterNextRender` would throw
    // without it.
    afterNextRender(() => this.fields.querySelector<HTMLElement>('mat-select, button')?.focus(), {
      injector: this.injector,
    });
  }
}
