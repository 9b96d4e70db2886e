import { ValidatorFn, Validators } from '@angular/forms';

/** The rules for an e-mail address that someone enters. What is `stored` may lack the ending, as in "ann@mail". */
export const newAddress = (stored?: string | null): ValidatorFn[] => [
  Validators.required,
  Validators.email,
  ({ value }) => (!value || value === stored || /@.+\./.test(value) ? null : { email: true }),
];
