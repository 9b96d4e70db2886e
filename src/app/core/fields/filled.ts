import { Validators } from '@angular/forms';

/** The rules of a text that must be given: blanks alone aren't one. */
export const filled = [Validators.required, Validators.pattern(/\S/)];
