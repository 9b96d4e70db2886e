/*
 * Builds the form group of the registration and fills it with what is already known. The page
 * creates the group once and may prefill it more than once, so prefilling leaves existing text
 * alone.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { filled } from '../core/fields/filled';
import { newAddress } from '../identity/new-address';
import { newPasswordFields } from '../identity/new-password';
import { User } from '../identity/user';

/**
 * Derived from the function, so a control added there is known to the templates and to `prefill`
 * at once.
 */
export type RegistrationFields = ReturnType<typeof registrationFields>;

/** The fields of the registration. They live as long as the page. */
export function registrationFields() {
  const { password, confirmation } = newPasswordFields();
  return new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: newAddress() }),
    name: new FormControl('', { nonNullable: true, validators: filled }),
    gender: new FormControl('', { nonNullable: true }),
    password,
    confirm_password: confirmation,
    has_accepted_user_agreement: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  });
}

/** Fills in what is known of the person, except where they have typed something. */
export function prefill(
  fields: RegistrationFields,
  { email, name, gender, has_accepted_user_agreement }: Partial<User>,
) {
  const { controls } = fields;
  // A typed "Ann" stays even if the record says "Anna", while an empty field takes the known
  // value, or an empty string if there is none.
  if (!controls.email.value) controls.email.setValue(email ?? '');
  if (!controls.name.value) controls.name.setValue(name ?? '');
  if (!controls.gender.value) controls.gender.setValue(gender ?? '');
  // This can tick the box but doesn't untick it, so a record without the agreement leaves the
  // person's own tick in place.
  if (has_accepted_user_agreement) controls.has_accepted_user_agreement.setValue(true);
}
