import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { isExists } from 'date-fns/isExists';
import { filled } from '../../core/fields/filled';
import { User } from '../../identity/user';

export type ProfileFields = ReturnType<typeof profileFields>;

/** The service's word for someone who hasn't said. It doesn't take it back. */
export const UNKNOWN_GENDER = 'Unknown';

const DATE = /^(\d\d?)\/(\d\d?)\/(\d{4})$/;

/** A copy of what a person can change of their record. */
export function profileFields({ name, email, telephone, gender, dob_string }: User) {
  const text = (value?: string | null, ...validators: ValidatorFn[]) =>
    new FormControl(value ?? '', { nonNullable: true, validators });
  return new FormGroup({
    name: text(name, ...filled),
    email: text(email, Validators.required, Validators.email),
    telephone: text(telephone),
    gender: text(gender, ({ value }) => (value === UNKNOWN_GENDER ? { unknown: true } : null)),
    dob_string: text(dob_string, ({ value }) => (hasImpossibleYear(value) ? { invalidDate: true } : null)),
  });
}

/** What wasn't touched goes back as it came, and not as an empty text. */
export function editedProfile({ controls }: ProfileFields): Partial<User> {
  const edited = Object.entries(controls).filter(([, control]) => control.dirty);
  const typed = Object.fromEntries(edited.map(([field, { value }]) => [field, value.trim()]));
  const [, month, day, year] = DATE.exec(typed['dob_string']) ?? [];
  // The service takes 4/12/1986 only as 04/12/1986.
  return year ? { ...typed, dob_string: `${month.padStart(2, '0')}/${day.padStart(2, '0')}/${year}` } : typed;
}

/** Text that is no date at all is left for the service to judge. */
function hasImpossibleYear(birthday: string): boolean {
  const parts = DATE.exec(birthday.trim());
  if (!parts) return false;
  const [month, day, year] = parts.slice(1).map(Number);
  // The calendar repeats every 400 years, and `Date` would take a year below 100 for one of the last century.
  return isExists(year + 400, month - 1, day) && (year < 1900 || year > new Date().getFullYear());
}
