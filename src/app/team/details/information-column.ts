/*
 * Shows the descriptive part of a team's profile as form fields: age group, ability, gender and a
 * free text. The selects and the text area write straight into the controls of the shared team
 * form, so nothing is copied or saved here. Choosing "Youth" as the age group brings up a second
 * select, whose levels come from the sport chosen elsewhere in the form. If the library behind
 * those levels could not be loaded, the loading element takes the place of that select.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { FormFields } from '../../core/fields/form-fields';
import { Loading } from '../../core/loading/loading';
import { abilities, ageGroups, genders } from './choices';
import { TeamSport } from './sport/team-sport';
import { TEAM_FORM } from './team-form';

@Component({
  selector: 'qz-team-information-column',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, Loading, MatSelectModule, ReactiveFormsModule],
  host: { class: 'stack' },
  template: `
    <h3>Information</h3>
    <mat-form-field>
      <mat-label>Age Group</mat-label>
      <mat-select [formControl]="profile.age_group">
        @for (group of ageGroups; track group.value) {
          <mat-option [value]="group.value">{{ group.name }}</mat-option>
        }
      </mat-select>
    </mat-form-field>

    @if (ageGroup() === 'Youth') {
      @if (sport.library.failure()) {
        <qz-loading [of]="sport.library" what="The youth age groups" />
      } @else {
        <mat-form-field>
          <mat-label>Youth Age Group</mat-label>
          <mat-select [formControl]="profile.youth_age_group">
            @for (level of sport.youthLevels(); track level.value) {
              <mat-option [value]="level.value">{{ level.name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
    }

    <mat-form-field>
      <mat-label>Ability</mat-label>
      <mat-select [formControl]="profile.ability">
        @for (ability of abilities; track ability.value) {
          <mat-option [value]="ability.value">{{ ability.name }}</mat-option>
        }
      </mat-select>
    </mat-form-field>

    <mat-form-field>
      <mat-label>Gender</mat-label>
      <mat-select [formControl]="profile.gender">
        @for (gender of genders; track gender.value) {
          <mat-option [value]="gender.value">{{ gender.name }}</mat-option>
        }
      </mat-select>
    </mat-form-field>

    <mat-form-field floatLabel="always">
      <mat-label>Description</mat-label>
      <textarea
        matInput
        rows="4"
        placeholder="Share some information about your team. Important dates or ability restrictions."
        [formControl]="profile.description"
      ></textarea>
    </mat-form-field>
  `,
})
export class InformationColumn {
  protected readonly sport = inject(TeamSport);
  protected readonly profile = inject(TEAM_FORM).controls.profile.controls;
  /**
   * Setting up a form control's valueChanges does not replay the current value, so the initial
   * value is passed in. Without it, a stored "Youth" team would open without its second select
   * until somebody changed the age group. Field initialisers run from top to bottom, so this has
   * to stay below `profile`.
   */
  protected readonly ageGroup = toSignal(this.profile.age_group.valueChanges, {
    initialValue: this.profile.age_group.value,
  });
  /**
   * A template reads only members of its class, so the imported choices are repeated as fields.
   */
  protected readonly abilities = abilities;
  protected readonly ageGroups = ageGroups;
  protected readonly genders = genders;
}
