/*
 * Builds the application form from what is known of the applicant, and turns the filled form into
 * the application to send.
 */
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { filled } from '../../core/fields/filled';
import { newAddress } from '../../identity/new-address';
import { Position } from '../../team/team';
import { TeamApplication } from '../team-application-repository';
import { Applicant } from './application-history';

export const LONGEST_MESSAGE = 150;

export type ApplicationForm = ReturnType<typeof applicationForm>;

/** Fields that nobody has touched stay null, and aren't sent. */
export function applicationForm({ name, email, isLocked }: Applicant) {
  // A locked field without text stays open, or it could never be filled in: an account named ""
  // can still type a name, while its address is fixed.
  const text = (value: string, validators: ValidatorFn[]) =>
    new FormControl({ value, disabled: isLocked && value.trim() !== '' }, { nonNullable: true, validators });
  return new FormGroup({
    name: text(name, filled),
    email: text(email, newAddress()),
    position: new FormControl<Position | null>(null, Validators.required),
    player_group: new FormControl<string | null>(null, Validators.required),
    message: new FormControl<string | null>(null, Validators.maxLength(LONGEST_MESSAGE)),
    has_accepted_user_agreement: new FormControl<boolean | null>(null),
  });
}

/**
 * Expects a valid form, as a missing position would become the text "null".
 */
export function applicationOf(form: ApplicationForm): TeamApplication {
  // The raw value includes disabled controls; form.value would lose a locked name and address.
  const { name, email, position, player_group, message, has_accepted_user_agreement } = form.getRawValue();
  return {
    name: name.trim(),
    email: email.trim(),
    position: JSON.stringify(position),
    player_group: player_group ?? undefined,
    message: message?.trim(),
    has_accepted_user_agreement: has_accepted_user_agreement ?? undefined,
  };
}
