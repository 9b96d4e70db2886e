/*
 * Builds the form for a new account and fills its gaps from a known user. The controls are made
 * first and get their further rules afterwards, since the confirmation is compared with the
 * password's control. `prefill` then works on that same form.
 */
import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { User } from '../user';

export type RegistrationFields = ReturnType<typeof registrationFields>;

const SHORTEST_PASSWORD = 8;

const required = (value = '') => new FormControl(value, { nonNullable: true, validators: Validators.required });

/** What a person fills in to have an account. It lasts as long as the registration page. */
export function registrationFields() {
  const fields = new FormGroup({
    email: required(),
    name: required(),
    gender: new FormControl('', { nonNullable: true }),
    password: required(),
    confirm_password: required(),
    has_accepted_user_agreement: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  });
  const { email, password, confirm_password } = fields.controls;
  // Adds to `Validators.required`; `setValidators` would replace it.
  email.addValidators(Validators.email);
  password.addValidators(Validators.minLength(SHORTEST_PASSWORD));
  confirm_password.addValidators((control) => differs(control, password));
  // A control isn't validated when its sibling changes. Without this, a confirmation that matched
  // "abcdefgh" would stay valid after the password became "abcdefghi".
  password.valueChanges.subscribe(() => confirm_password.updateValueAndValidity());
  return fields;
}

function differs(control: AbstractControl<string>, password: AbstractControl<string>): ValidationErrors | null {
  return control.value === password.value ? null : { differs: true };
}

/** Fills in what is known of the person already. What they have typed stays. */
export function prefill(
  fields: RegistrationFields,
  { email, name, gender, has_accepted_user_agreement }: Partial<User>,
) {
  const { controls } = fields;
  // An empty field counts as untouched, so a second call keeps what the first filled in.
  if (!controls.email.value) controls.email.setValue(email ?? '');
  if (!controls.name.value) controls.name.setValue(name ?? '');
  if (!controls.gender.value) controls.gender.setValue(gender ?? '');
  // Only ever ticks the box: false or undefined leaves it as it is.
  if (has_accepted_user_agreement) controls.has_accepted_user_agreement.setValue(true);
}
