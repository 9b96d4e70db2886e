/*
 * Collects the details of a league and submits them as an application to administer it. A valid
 * submit runs the `saving` task, which builds a trimmed application from the form, posts it,
 * records the saved answer in analytics and finally emits it through `applied`. The country list
 * loads separately, so a failure there shows its own retry without clearing the other fields.
 * While the request runs the form is hidden rather than removed, so after a failure it comes back
 * with everything that was typed.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { FormControl, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { Observable, tap } from 'rxjs';
import { filled } from '../../core/fields/filled';
import { FocusWhen } from '../../core/fields/focus-when';
import { FormFields } from '../../core/fields/form-fields';
import { ReadableNumber } from '../../core/fields/readable-number';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { readList } from '../../core/loading/read';
import { LocationService } from '../../core/places/location-service';
import { task } from '../../core/tasks/task';
import { LeagueAnalyticsService } from '../league-analytics-service';
import { LeagueAdminApplication, LeagueAdminApplicationRepository } from './application-repository';

@Component({
  selector: 'qz-league-admin-application-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FocusWhen, FormFields, LoadFailed, MatButton, MatSelectModule, ReactiveFormsModule, ReadableNumber],
  template: `
    <form
      class="stack"
      autocomplete="off"
      [hidden]="saving.running()"
      [formGroup]="form"
      (ngSubmit)="form.valid && saving.run()"
    >
      <div class="halves">
        <div class="stack">
          <mat-form-field>
            <mat-label>League</mat-label>
            <input matInput formControlName="league_name" [qzFocusWhen]="true" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>Select your Country</mat-label>
            <mat-select formControlName="league_country">
              @for (country of countries.value(); track country.code) {
                <mat-option [value]="country.name">{{ country.name }}</mat-option>
              }
            </mat-select>
          </mat-form-field>
          @if (countries.failure()) {
            <qz-load-failed what="The countries" (again)="countries.reload()" />
          }
          <mat-form-field>
            <mat-label>Prov/State</mat-label>
            <input matInput formControlName="league_state" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>City</mat-label>
            <input matInput formControlName="league_city" />
          </mat-form-field>
        </div>
        <div class="stack">
          <mat-form-field>
            <mat-label>Number of Players</mat-label>
            <input matInput qzReadableNumber type="number" min="0" formControlName="number_of_players" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>Phone Number</mat-label>
            <input matInput type="tel" formControlName="phone_number" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>Website</mat-label>
            <input matInput inputmode="url" formControlName="league_website" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>Role</mat-label>
            <input matInput formControlName="role" />
          </mat-form-field>
        </div>
      </div>
      <div class="actions"><button matButton="filled" [disabled]="form.invalid">Apply</button></div>
    </form>
    @if (saving.running()) {
      <qz-busy class="hint" label="Sending">Sending your application...</qz-busy>
    }
  `,
  styles: `
    .halves {
      display: grid;
      gap: 16px;

      @media (min-width: 600px) {
        grid-template-columns: 1fr 1fr;
      }
    }
  `,
})
export class LeagueAdminApplicationForm {
  /**
   * Emits the application as the server returned it, not the values held in the form.
   */
  readonly applied = output<LeagueAdminApplication>();

  private readonly locations = inject(LocationService);
  private readonly repository = inject(LeagueAdminApplicationRepository);
  private readonly analytics = inject(LeagueAnalyticsService);

  /**
   * Each option's value is the country's name, while its code serves only to track the rows. The
   * name is therefore what ends up in `league_country`.
   */
  protected readonly countries = readList(() => this.locations.getCountries());
  /** Optional fields stay null until someone types there. */
  protected readonly form = inject(NonNullableFormBuilder).group({
    league_name: ['', filled],
    league_country: ['', Validators.required],
    league_state: ['', filled],
    league_city: ['', filled],
    number_of_players: new FormControl<number | null>(null, Validators.required),
    phone_number: ['', filled],
    league_website: new FormControl<string | null>(null),
    role: new FormControl<string | null>(null),
  });
  /**
   * Takes no argument: the form is read when the task runs, so a second try after a failure sends
   * whatever the fields hold by then.
   */
  protected readonly saving = task('Your application', 'submitted', () => this.save(), {
    says: {
      success: 'Application Successful.',
      failure: 'There was an error submitting your application, please try again later.',
    },
    // Tells the parent about the saved application. The parent may remove this form in response,
    // so work that must come before that belongs in `save`.
    done: (saved) => this.applied.emit(saved),
  });

  /**
   * Posts the application and records the event from the response. Because the tracking is in
   * `tap`, a failed request is not counted, and a retry that succeeds is counted once.
   */
  private save(): Observable<LeagueAdminApplication> {
    return this.repository
      .save(this.application())
      .pipe(tap((saved) => this.analytics.trackUserCreatedLeagueAdminApplication(saved)));
  }

  /**
   * Converts the form's values into the shape that the repository posts. It relies on the
   * template's `form.valid` check having passed, since it does no validation of its own.
   */
  private application(): LeagueAdminApplication {
    const typed = this.form.getRawValue();
    // Typed text is trimmed, so ' Halifax ' becomes 'Halifax'; the country is taken as it is
    // because it comes from the list. `Number` turns '120' into 120, and would turn null into 0,
    // which the required validator prevents; a typed 0 passes that validator. An untouched website
    // or role is null, so `?.trim()` gives undefined, whereas a field that was typed in and then
    // cleared gives an empty string.
    return {
      league_name: typed.league_name.trim(),
      league_country: typed.league_country,
      league_state: typed.league_state.trim(),
      league_city: typed.league_city.trim(),
      number_of_players: Number(typed.number_of_players),
      phone_number: typed.phone_number.trim(),
      league_website: typed.league_website?.trim(),
      role: typed.role?.trim(),
    };
  }
}
