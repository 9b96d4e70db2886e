/*
 * Shows where a team is: country, city, post code and time zone, with a map below them. The fields
 * are bound to the shared team form, while each pick is also handed to TeamPlace, which looks up
 * what follows from it and patches the same form. The map and the alert read TeamPlace's signals,
 * so they change without any code here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FormFields } from '../../../core/fields/form-fields';
import { MapView } from '../../../core/places/map-view';
import { City, Country } from '../../../core/places/place';
import { Suggestions } from '../../../core/suggestions/suggestions';
import { TEAM_FORM } from '../team-form';
import { TeamPlace } from './team-place';

/**
 * Leaving the post code field and pressing Enter both start the look-up; the second call does
 * nothing, because the first has made the field pristine. In the lost state, the 12px padding and
 * 1px border are offset by the -13px margin, so the fields don't shift when the frame appears.
 */
@Component({
  selector: 'qz-team-location-column',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MapView, ReactiveFormsModule, Suggestions],
  host: { class: 'stack', '[class.lost]': 'place.couldNotGeolocate()' },
  template: `
    <h3>Location</h3>
    @if (place.couldNotGeolocate()) {
      <p role="alert">
        It looks like we couldn't find your team's location. Please update your team's location so that we can help make
        Vantreo Zave even better!
      </p>
    }
    <mat-form-field>
      <mat-label>Country</mat-label>
      <input
        matInput
        [formControl]="team.country"
        [qzSuggestions]="place.findCountry"
        [shownAs]="countryName"
        (picked)="place.onCountrySelect()"
        pickOnly
      />
      <mat-error>You must choose a country from the drop-down list.</mat-error>
    </mat-form-field>

    <mat-form-field>
      <mat-label>City</mat-label>
      <input
        matInput
        [formControl]="team.city"
        [qzSuggestions]="place.findCity"
        [shownAs]="cityName"
        [limit]="20"
        (picked)="place.onCitySelect($event)"
        pickOnly
      />
      <mat-error>You must choose a city from the drop-down list.</mat-error>
    </mat-form-field>

    <mat-form-field>
      <mat-label>Post/Zip Code</mat-label>
      <input
        matInput
        autocomplete="off"
        [formControl]="profile.post_code"
        (blur)="place.onPostCodeSelect()"
        (keydown.enter)="place.onPostCodeSelect()"
      />
    </mat-form-field>

    <mat-form-field hideRequiredMarker>
      <mat-label>Time Zone</mat-label>
      <input
        matInput
        [formControl]="team.time_zone"
        [qzSuggestions]="place.findTimezone"
        [limit]="20"
        (picked)="place.onTimezoneSelect()"
        pickOnly
      />
      <mat-error>You must choose a timezone from the drop-down list.</mat-error>
    </mat-form-field>

    <qz-map [point]="place.point()" [label]="place.label()" [zoom]="place.zoom()" />
  `,
  styles: `
    :host.lost {
      margin: -13px;
      padding: 12px;
      border: 1px solid var(--mat-sys-error);
      border-radius: 12px;
    }

    p {
      margin: 0;
      color: var(--mat-sys-error);
    }
  `,
})
export class LocationColumn {
  private readonly form = inject(TEAM_FORM);
  /**
   * TeamPlace isn't provided in root or by this component, so a parent has to provide it, working
   * on the same TEAM_FORM as the fields here.
   */
  protected readonly place = inject(TeamPlace);
  protected readonly team = this.form.controls.team.controls;
  protected readonly profile = this.form.controls.profile.controls;
  protected readonly countryName = ({ name }: Country) => name;
  /**
   * The list shows "Toronto, Ontario", whereas the form stores city "Toronto" and province
   * "Ontario" separately once TeamPlace has taken the pick.
   */
  protected readonly cityName = ({ displayName }: City) => displayName;
}
