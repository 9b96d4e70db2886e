import { FormControl, Validators } from '@angular/forms';

const SHORTEST = 8;

/** The two fields in which someone chooses a password. The second has the error `differs` until both agree. */
export function newPasswordFields() {
  const password = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(SHORTEST)],
  });
  const confirmation = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, ({ value }) => (value === password.value ? null : { differs: true })],
  });
  password.valueChanges.subscribe(() => confirmation.updateValueAndValidity());
  return { password, confirmation };
}
