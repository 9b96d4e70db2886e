import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { isExists } from 'date-fns/isExists';
import { TYPED_DAY, wireDay } from '../../core/dates/typed-day';
import { filled } from '../../core/fields/filled';
import { newAddress } from '../../identity/new-address';
import { User } from '../../identity/user';

export type ProfileFields = ReturnType<typeof profileFields>;

/** The service sends this if someone hasn't said. It doesn't accept it in a save. */
export const UNKNOWN_GENDER = 'Unknown';

/** A copy of what a person can change of their record. */
export function profileFields({ name, email, telephone, gender, dob_string }: User) {
  const text = (value?: string | null, ...validators: ValidatorFn[]) =>
    new FormControl(value ?? '', { nonNullable: true, validators });
  return new FormGroup({
    name: text(name, ...filled),
    email: text(email, ...newAddress(email)),
    telephone: text(telephone),
    gender: text(gender, ({ value }) => (value === UNKNOWN_GENDER ? { unknown: true } : null)),
    dob_string: text(dob_string, ({ value }) => (hasImpossibleYear(value) ? { invalidDate: true } : null)),
  });
}

/** Only what was edited, so that an untouched field isn't sent as an empty text. */
export function editedProfile({ controls }: ProfileFields): Partial<User> {
  const edited = Object.entries(controls).filter(([, control]) => control.dirty);
  return Object.fromEntries(
    edited.map(([field, { value }]) => [field, field === 'dob_string' ? wireDay(value) : value.trim()]),
  );
}

/** Whether it is a date with an impossible year. The service checks any other text. */
function hasImpossibleYear(birthday: string): boolean {
  const parts = TYPED_DAY.exec(birthday.trim());
  if (!parts) return false;
  const [month, day, year] = parts.slice(1).map(Number);
  // `Date` reads a year below 100 as 19.., so this adds 400 years, after which the calendar repeats.
  return isExists(year + 400, month - 1, day) && (year < 1900 || year > new Date().getFullYear());
}
