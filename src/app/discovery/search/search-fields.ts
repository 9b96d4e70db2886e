/*
 * Draws the fields of the search and feeds their suggestions; the form itself belongs to
 * TeamSearch. Typing and choosing change that shared form directly, so nothing is submitted here.
 * A picked city is also reported through onCitySelect, because text in the city field alone
 * doesn't name a place. Leaving a field is tracked as a search.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormFields } from '../../core/fields/form-fields';
import { LocationService } from '../../core/places/location-service';
import { City, Country } from '../../core/places/place';
import { ActivityService } from '../../core/sports/activity-service';
import { Suggestions } from '../../core/suggestions/suggestions';
import { abilities, genders } from '../../team/details/choices';
import { TeamSearch, distances } from './team-search';

@Component({
  selector: 'qz-search-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatSelectModule, ReactiveFormsModule, Suggestions],
  template: `
    <div class="card" role="search" [formGroup]="search.form" (focusout)="leave($event)">
      <mat-form-field class="long">
        <mat-label>Activity</mat-label>
        <input matInput formControlName="activity" [qzSuggestions]="getActivities" />
      </mat-form-field>
      <mat-form-field>
        <mat-label>Country</mat-label>
        <input matInput formControlName="country" [qzSuggestions]="findCountry" [shownAs]="countryName" />
      </mat-form-field>
      <mat-form-field>
        <mat-label>City</mat-label>
        <input
          matInput
          formControlName="city"
          [qzSuggestions]="findLocation"
          [shownAs]="cityName"
          [limit]="20"
          (picked)="search.onCitySelect($event)"
        />
      </mat-form-field>
      <mat-form-field>
        <mat-label>Distance</mat-label>
        <mat-select formControlName="distance">
          @for (distance of distances(); track distance) {
            <mat-option [value]="distance">{{ distance }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Distance Unit</mat-label>
        <mat-select formControlName="unit">
          <mat-option value="km">KM</mat-option>
          <mat-option value="mi">MI</mat-option>
        </mat-select>
      </mat-form-field>
      <mat-form-field class="long">
        <mat-label>Team</mat-label>
        <input matInput autocomplete="off" formControlName="name" />
      </mat-form-field>
      <mat-form-field>
        <mat-label>Ability</mat-label>
        <mat-select formControlName="ability">
          @for (ability of abilities; track ability) {
            <mat-option [value]="ability.value">{{ ability.name }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Gender</mat-label>
        <mat-select formControlName="gender">
          @for (gender of genders; track gender) {
            <mat-option [value]="gender.value">{{ gender.name }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
    </div>
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 16px 12px;
    }

    @media (max-width: 959px) {
      .long {
        grid-column: span 2;
      }
    }

    /* The last two are at least as wide as their labels. */
    @media (min-width: 960px) {
      .card {
        grid-template-columns: repeat(3, minmax(0, 3fr)) repeat(2, minmax(148px, 2fr));
      }
    }
  `,
})
export class SearchFields {
  private readonly sports = inject(ActivityService);
  private readonly locations = inject(LocationService);

  /**
   * The same instance that the offers and the saved search use, provided by the page. A saved
   * search that is run therefore shows up in these fields.
   */
  protected readonly search = inject(TeamSearch);
  /**
   * Repeated as a member, like genders below, because the template can't reach imported constants.
   */
  protected readonly abilities = abilities;
  protected readonly genders = genders;
  /** A saved search may have a distance of its own. */
  protected readonly distances = computed(() => [...new Set([...distances, this.search.distance()])]);

  /**
   * Countries and cities are suggested as whole records, and these two functions give the text to
   * show for them. The control keeps the record, with its code or point.
   */
  protected readonly countryName = ({ name }: Country) => name;
  protected readonly cityName = ({ displayName }: City) => displayName;
  /**
   * Blanks around the typed text are cut off before asking, here and in the two functions below,
   * so " hockey " asks for "hockey".
   */
  protected readonly getActivities = (text: string) => this.sports.getActivityMatches(text.trim());
  protected readonly findCountry = (text: string) => this.locations.getCountries(text.trim());
  /**
   * Reads the country anew on each call, so the suggestions follow the latest choice without being
   * set up again.
   */
  protected readonly findLocation = (text: string) => {
    const country = this.search.form.controls.country.value;
    // The country control holds text while someone types and a Country once one is picked. Mere
    // text such as "Can" is passed on as undefined, so the cities are then asked for without a
    // country.
    return this.locations.getCities(text.trim(), typeof country === 'string' ? undefined : country);
  };

  /** Leaving a field for its own list of suggestions doesn't count as leaving it. */
  protected leave({ target, relatedTarget }: FocusEvent): void {
    // Focusout bubbles, so this one handler on the card serves all its fields. The target loses
    // the focus and relatedTarget gains it. The latter is null when the focus goes nowhere, for
    // instance when the window is left, and instanceof covers that case. Both ends are checked, so
    // moving into a list and moving out of it are ignored alike.
    const isInList = [target, relatedTarget].some((one) => one instanceof Element && one.closest('[role=listbox]'));
    // Runs even if the field was left unchanged.
    if (!isInList) this.search.track(AnalyticsEvents.searched);
  }
}
