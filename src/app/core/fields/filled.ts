import { Validators } from '@angular/forms';

/** The rules for a text that must not be empty, nor consist of blanks only. */
export const filled = [Validators.required, Validators.pattern(/\S/)];
