/*
 * Draws the details part of the team form: name, activity, organization and WebCal address. It
 * owns no form state; the controls belong to the form in `TeamDetails`, so what is typed here is
 * at once visible to whoever saves that form. `TeamSport` supplies the activity suggestions and
 * decides on the "Other" badge. Only the list of organizations is loaded here, and if that fails a
 * notice takes the place of the select while the other fields stay usable.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ErrorStateMatcher } from '@angular/material/core';
import { MatSelectModule } from '@angular/material/select';
import { FormFields } from '../../core/fields/form-fields';
import { OutsideLinks } from '../../core/links/outside-links';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { Suggestions } from '../../core/suggestions/suggestions';
import { OrganizationRepository } from './organization-repository';
import { TeamSport } from './sport/team-sport';
import { TeamDetails } from './team-details';

@Component({
  selector: 'qz-team-details-column',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, Loading, MatSelectModule, OutsideLinks, ReactiveFormsModule, Suggestions],
  host: { class: 'stack' },
  template: `
    <h3>Details</h3>
    <mat-form-field>
      <mat-label>Team Name</mat-label>
      <input matInput [formControl]="team.name" autocomplete="off" autocapitalize="words" />
      <mat-error>You must enter a name.</mat-error>
    </mat-form-field>

    <mat-form-field>
      <mat-label>Activity</mat-label>
      <input matInput [formControl]="profile.activity" [qzSuggestions]="sport.findActivity" />
      @if (sport.isOtherActivity()) {
        <span matSuffix class="badge">Other</span>
      }
      <mat-error>You must enter an activity.</mat-error>
    </mat-form-field>

    @if (organizations.failure()) {
      <qz-loading [of]="organizations" what="The organizations" />
    } @else {
      <mat-form-field>
        <mat-label>Organization</mat-label>
        <mat-select [formControl]="team.organization_id" placeholder="Select Organization">
          <mat-option [value]="null">Select Organization</mat-option>
          @for (organization of organizations.value(); track organization.id) {
            <mat-option [value]="organization.id">{{ organization.name }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
    }

    <mat-form-field>
      <mat-label>WebCal</mat-label>
      <input
        matInput
        type="url"
        aria-label="Team WebCal"
        aria-describedby="webcal-hint"
        autocomplete="off"
        [formControl]="team.webcal"
        [errorStateMatcher]="refusedWebcal"
      />
      <mat-error>{{ details.webcalRefusal() }}</mat-error>
    </mat-form-field>
    @if (team.webcal.value) {
      <small id="webcal-hint" class="hint" qzOutsideLinks>
        In some cases our WebCal Tool is editing schedules incorrectly. We are working on this bug, but if this happens
        to your team, please refer to this <a [href]="tutorial">tutorial</a>.
      </small>
    }
  `,
  styles: `
    small {
      margin: -8px 16px 0;
    }

    .badge {
      margin: 0 12px;
    }
  `,
})
export class DetailsColumn {
  private readonly repository = inject(OrganizationRepository);
  protected readonly details = inject(TeamDetails);
  protected readonly sport = inject(TeamSport);
  /**
   * Shortcuts to the groups of the shared form. Fields are initialized from top to bottom, so
   * `details` has to stay above these two.
   */
  protected readonly team = this.details.form.controls.team.controls;
  protected readonly profile = this.details.form.controls.profile.controls;
  /**
   * The empty option in the template has the value null, so a team can be taken out of its
   * organization again. As the select is bound to the form and not to this list, a failed load
   * leaves the team's current organization untouched.
   */
  protected readonly organizations = readList(() => this.repository.getOrganizations());
  protected readonly tutorial = injectSettings().calendarProblemsArticleURL;
  /**
   * Material normally shows an error once an invalid control has been touched or its form
   * submitted. Here the text in `webcalRefusal` alone decides, so a refused address is marked as
   * soon as there is a reason to show, and the mark goes when the reason does.
   */
  protected readonly refusedWebcal: ErrorStateMatcher = { isErrorState: () => Boolean(this.details.webcalRefusal()) };
}
