/*
 * Lays out the team form: three columns of fields and the settings, all working on the one form in
 * `TeamDetails`, with the last failure above them. The screen around it starts the save and passes
 * `isLocked`, which makes the fields inert but not the failure list. Errors show once a field is
 * dirty, which is why `TeamDetails` marks the team's fields dirty when it refuses a location. It
 * also finds the form by the id `teamDetailsForm` to scroll there, so the two must keep the same
 * id.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ErrorStateMatcher, ShowOnDirtyErrorStateMatcher } from '@angular/material/core';
import { FailureList } from '../../core/telling/failure-list';
import { DetailsColumn } from './details-column';
import { InformationColumn } from './information-column';
import { LocationColumn } from './place/location-column';
import { TeamSettingsToggles } from './sport/team-settings-toggles';
import { TeamDetails } from './team-details';

/** Needs the providers `teamDetailsProviders` from the screen around it, whose buttons store what the form holds. */
@Component({
  selector: 'qz-team-details-configuration-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailsColumn, FailureList, InformationColumn, LocationColumn, ReactiveFormsModule, TeamSettingsToggles],
  providers: [{ provide: ErrorStateMatcher, useClass: ShowOnDirtyErrorStateMatcher }],
  template: `
    <p>
      We will need some information on your team before we can create it. Please select options from drop-down menus
      when applicable.
    </p>
    <form id="teamDetailsForm" class="marks-missing" [formGroup]="details.form">
      <qz-failure-list [failure]="details.failure()" withStatus />
      <div [inert]="isLocked()">
        <qz-team-details-column />
        <qz-team-information-column />
        <qz-team-location-column />
        <qz-team-settings-toggles />
      </div>
    </form>
  `,
  styles: `
    p {
      margin: 0 0 16px;
    }

    form {
      scroll-margin-top: calc(84px - var(--qz-top-bar));
    }

    qz-failure-list {
      display: block;
      margin-bottom: 16px;
    }

    div {
      display: grid;
      gap: 24px 16px;
    }

    @media (min-width: 600px) {
      div {
        grid-template-areas: 'details information location' 'settings settings settings';
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }

      qz-team-details-column {
        grid-area: details;
      }

      qz-team-information-column {
        grid-area: information;
      }

      qz-team-location-column {
        grid-area: location;
      }

      qz-team-settings-toggles {
        grid-area: settings;
      }
    }

    @media (min-width: 960px) {
      div {
        grid-template-areas: 'details information location' 'settings information location';
        grid-template-rows: auto 1fr;
      }
    }
  `,
})
export class TeamDetailsConfigurationForm {
  /** While the form is saved. Only its fields are locked: why a save failed must count as in sight. */
  readonly isLocked = input(false);

  /**
   * This is the instance that the screen provides, so its buttons and these fields share one form
   * and one failure. Listing `teamDetailsProviders` here again would create a second set, and what
   * is typed would no longer reach the screen's save.
   */
  protected readonly details = inject(TeamDetails);
}
