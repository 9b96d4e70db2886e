/*
 * Builds the form for editing a team from its two stored records and offers it through an
 * injection token. The factory reads both records when an injector first needs the token, so the
 * form starts from their values at that moment and does not follow later changes. Absent values
 * become an empty text, null or false.
 */
import { InjectionToken, inject } from '@angular/core';
import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { filled } from '../../core/fields/filled';
import { Country } from '../../core/places/place';
import { Team, TeamProfile } from '../team';
import { TeamRecords } from '../team-records';

/** The fields of a team's two records that people may change, under the same names. */
export type TeamForm = ReturnType<typeof teamForm>;

export const TEAM_FORM = new InjectionToken<TeamForm>('team form');

export const provideTeamForm = () => ({
  provide: TEAM_FORM,
  // Angular calls the factory without arguments, so the default runs inject() inside the injection
  // context, where it is allowed.
  useFactory: (records = inject(TeamRecords)) => teamForm(records.team(), records.profile()),
});

function teamForm(team: Partial<Team>, profile: TeamProfile) {
  return new FormGroup({
    team: new FormGroup({
      name: required(team.name),
      organization_id: new FormControl(team.organization_id ?? null),
      webcal: text(team.webcal),
      country: new FormControl<Country | string>(team.country ?? '', {
        nonNullable: true,
        validators: Validators.required,
      }),
      city: required(team.city),
      province: text(team.province),
      time_zone: required(team.time_zone),
      is_open: new FormControl(team.is_open ?? false, { nonNullable: true }),
    }),
    profile: new FormGroup({
      activity: required(profile.activity),
      age_group: required(profile.age_group),
      youth_age_group: new FormControl(profile.youth_age_group ?? null, requiredForYouth),
      ability: required(profile.ability),
      gender: required(profile.gender),
      description: text(profile.description),
      post_code: text(profile.post_code),
    }),
  });
}

/**
 * The default replaces only undefined. A null handed in would stay null.
 */
const text = (value = '') => new FormControl(value, { nonNullable: true });
const required = (value = '') => new FormControl(value, { nonNullable: true, validators: filled });

/**
 * Looks at a sibling, so it needs the parent group. While the control is being made there is no
 * parent, and the check passes. With 'Youth' and null it gives { required: true }, with another
 * age group null is fine. A change of age_group alone does not run it again; youth_age_group has
 * to be updated for that.
 */
function requiredForYouth({ parent, value }: AbstractControl): ValidationErrors | null {
  return parent?.get('age_group')?.value === 'Youth' && !value ? { required: true } : null;
}
